using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.ModeSelect;

/// <summary>The stalls of the fair in their rows.</summary>
/// <remarks>Remote values take stalls away and close others. They may arrive after the fair was built behind the title, so the stalls go up when it is first seen, and anew when values come later still.</remarks>
public sealed class StallRows : Component
{
    private const float WideHeight = 640;
    private const float NarrowHeight = 560;

    /// <summary>Up to so many stalls have a row each.</summary>
    private const int MostWide = 2;

    public ModeSelectController controller = null!;

    /// <summary>Tells what opens a closed stall.</summary>
    public SomethingWentWrong warning = null!;

    protected override void OnCreate()
    {
        RemoteConfig.ins?.onRemoteConfigLoad += SetUp;
        SetUp();
    }

    protected override void OnDestroy() => RemoteConfig.ins?.onRemoteConfigLoad -= SetUp;

    /// <summary>Many stalls stand in pairs; of an odd number the first keeps its row. Closed ones stand at the end: a newcomer sees first what there is to play.</summary>
    private void SetUp()
    {
        GeneralUtils.DestroyChildren(Object);
        ModeOffer[] offers = [.. ModeTable.All.Where(static offer => offer.Mode.Record.HasStall).OrderBy(static offer => offer.IsLocked)];
        var wide = offers.Length <= MostWide ? offers.Length : offers.Length % 2;
        foreach (var offer in offers[..wide])
            AddStall(Object, offer, new Vector2(Stall.WideWidth, WideHeight));
        foreach (var pair in offers[wide..].Chunk(2))
        {
            var row = Object.Child("row");
            row.Rect.Size = new Vector2(Stall.WideWidth, NarrowHeight);
            row.Add<LayoutGroup>(static group => group.Spacing = Stall.WideWidth - 2 * Stall.NarrowWidth);
            foreach (var offer in pair)
                AddStall(row, offer, new Vector2(Stall.NarrowWidth, NarrowHeight));
        }
    }

    private void AddStall(SceneObject parent, ModeOffer offer, Vector2 size)
    {
        var button = Stall.Build(parent, offer, size);
        button.Clicked += () => offer.Choose(controller);
        if (offer.Lock != null)
            button.Object.Add<ModeLocker>(locker => (locker.offer, locker.modeWarning) = (offer, warning));
    }
}
