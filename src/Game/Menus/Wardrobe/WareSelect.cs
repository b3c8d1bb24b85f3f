using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Wardrobe;

/// <summary>A shelf of wares of one kind: each can be looked at, got for a break or coins, and put in use.</summary>
/// <remarks>It doesn't know what it sells. A button belongs to the ware that was chosen when it was pressed, whatever is chosen by the time that a break ends.</remarks>
public abstract class WareSelect : Component
{
    [NotCopied] private readonly BreakOffer breakOffer = new();
    [NotCopied] private Routine? selectRoutine;
    [NotCopied] private readonly List<Ware> wares = [];
    [NotCopied] private readonly List<WareCell> cells = [];

    /// <summary>The place where the chosen ware is shown; none where there is nothing to see.</summary>
    public Booth? booth;

    /// <summary>The row of cells, and what makes one below an object.</summary>
    public ScrollView scrollRect = null!;
    public Func<SceneObject, WareCell> makeCell = null!;
    public Text? tName;
    public Text? tDescription;
    public WareButton button = null!;

    /// <summary>In the order of the shelf.</summary>
    public IReadOnlyList<Ware> Wares => wares;

    /// <summary>The ware that is being looked at.</summary>
    public Ware? Current { get; private set; }

    /// <summary>Id of the ware in use.</summary>
    public abstract string InUse { get; }

    /// <summary>Names the kind in reports.</summary>
    protected abstract string ReportName { get; }

    /// <summary>What the button says that puts the present ware in use.</summary>
    protected virtual string UseWord => "USE";

    public abstract bool IsUnlocked(Ware ware);

    public WareOffer GetOffer(Ware ware)
    {
        if (IsUnlocked(ware))
            return ware.Id == InUse ? WareOffer.None : WareOffer.Use;
        if (ware.EventId.Length > 0 && World.Scenes.Has(ware.EventId))
            return WareOffer.Event;
        if (ware.Coin > 0)
            return WareOffer.Price;
        return ware.CanUnlockByAds ? WareOffer.Break : WareOffer.EventOnly;
    }

    /// <summary>Looks at a ware. Whether it is locked doesn't matter.</summary>
    public void OnCellClick(Ware ware)
    {
        if (ware != Current)
            SelectCell(ware);
    }

    /// <summary>Does what the button offers for the ware that is being looked at.</summary>
    public void OnPress()
    {
        if (Current is not { } ware)
            return;
        switch (GetOffer(ware))
        {
            case WareOffer.Use:
                OnPreviewUse(ware);
                break;
            case WareOffer.Price:
                OnUnlockWithCoin(ware);
                break;
            case WareOffer.Break:
                breakOffer.Make(() => OnCellUnlock(ware));
                break;
            case WareOffer.Event:
                SceneController.ins?.LoadScene(ware.EventId);
                break;
        }
    }

    /// <summary>Fills the shelf; what is in use is looked at first.</summary>
    protected virtual void Fill(IEnumerable<Ware> content)
    {
        Current = null;
        wares.Clear();
        wares.AddRange(content);
        ShowWares();
        if ((wares.Find(ware => ware.Id == InUse) ?? wares.FirstOrDefault()) is { } first)
            SelectCell(first);
        else
            Refresh();
    }

    /// <summary>Brings the present ware into the booth once more.</summary>
    protected void ShowAgain()
    {
        if (Current is { } ware)
            SelectCell(ware);
    }

    /// <summary>What is to be known about an offer. It stands below the button, or in its place where there is nothing to press.</summary>
    protected virtual string GetGuideLine(WareOffer offer) => offer == WareOffer.EventOnly ? "Comes from an event that isn't here just now." : "";

    protected abstract void Unlock(Ware ware);

    protected abstract void PutInUse(Ware ware);

    protected virtual void ShowWares()
    {
        foreach (var cell in cells)
            cell.Object.DestroyNow();
        cells.Clear();
        foreach (var ware in wares)
        {
            var cell = makeCell(scrollRect.ContentRect.Object);
            cell.shelf = this;
            cell.Show(ware);
            cells.Add(cell);
        }
    }

    /// <summary>Brings the marks of all cells that are seen in line with what is chosen, open and in use.</summary>
    protected virtual void UpdateState()
    {
        foreach (var cell in cells)
            cell.UpdateStatus();
    }

    /// <summary>Another ware is being looked at; its preview follows.</summary>
    protected virtual void OnSelected(Ware ware) { }

    /// <summary>Brings a ware into the booth; the curtain is closed meanwhile.</summary>
    /// <remarks>What yields nothing into the booth leaves the ware's icon there.</remarks>
    protected virtual IEnumerator LoadPreview(Ware ware, SceneObject holder)
    {
        yield break;
    }

    private void SelectCell(Ware ware)
    {
        Current = ware;
        tName?.Content = ware.Name;
        tDescription?.Content = ware.Description;
        OnSelected(ware);
        Refresh();
        selectRoutine?.Stop();
        if (booth != null)
            selectRoutine = StartRoutine(booth.Change(ware.Icon, holder => LoadPreview(ware, holder)));
    }

    private void Refresh()
    {
        UpdateState();
        var offer = Current is { } ware ? GetOffer(ware) : WareOffer.None;
        button.Show(offer, Current?.Coin ?? 0, UseWord, GetGuideLine(offer));
    }

    private void UseCell(Ware ware)
    {
        PutInUse(ware);
        Refresh();
    }

    private void OnPreviewUse(Ware ware)
    {
        UseCell(ware);
        World.Services.Analytics.SendDesign($"Game:{ReportName}Select:{ware.Id}");
    }

    private void OnUnlockWithCoin(Ware ware)
    {
        if (!Purse.HasFor(ware.Coin))
            return;
        World.Store.Together(() =>
        {
            PlayerProgressPrefs.SpendCoins(ware.Coin);
            OnCellUnlock(ware);
        });
        World.Services.Analytics.SendDesign($"Sink:Coin:BonusCoin:UnlockCharacter{ware.Id}", ware.Coin);
    }

    /// <summary>What has just been got is worn at once.</summary>
    private void OnCellUnlock(Ware ware)
    {
        Unlock(ware);
        UseCell(ware);
        World.Store.Save();
        World.Services.Analytics.SendDesign($"Game:{ReportName}Unlock:{ware.Id}");
        // The player may have closed the shelf before the break began.
        if (ware == Current && Object.IsActive)
            SelectCell(ware);
    }
}
