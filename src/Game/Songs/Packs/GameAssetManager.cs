using Quadrille.Engine;

namespace Quadrille.Game.Songs.Packs;

/// <summary>Knows the packs of the game, and the pictures that have come out of them so far. It lives as long as the game.</summary>
public sealed class GameAssetManager : Component
{
    /// <summary>Single things that belong to no week.</summary>
    public List<string> discreteAssetNameList = [];

    /// <summary>Packs by the time at which they arrive: with the game, right after it, when they are asked for.</summary>
    public List<string> installtimeAssetPackNameList = [];
    public List<string> fastfollowAssetPackNameList = [];
    public List<string> ondemandAssetPackNameList = [];

    /// <summary>The one pack that holds all single things.</summary>
    public string discreteAssetPackName = "";

    /// <summary>Raised with each picture that is added.</summary>
    public event Action? NewSpriteEvent;

    /// <summary>Content folders of the packs that are open, by their names.</summary>
    public Dictionary<string, string> AssetBundles { get; } = [];

    public Dictionary<string, Sprite> SpriteAssets { get; } = [];

    /// <summary>Makes a picture out of a PNG or JPEG file; none when it is none.</summary>
    public static Sprite? GenerateSpriteFromRawImage(byte[] data) => Content.ReadPicture("raw picture", data);

    public void AddAssetBundle(string name, string folder) => AssetBundles[name] = folder;

    public string? GetAssetBundleForName(string name) => AssetBundles.GetValueOrDefault(name);

    public List<string> GetAssetPackNameList() => [.. installtimeAssetPackNameList, .. fastfollowAssetPackNameList, .. ondemandAssetPackNameList];

    public bool IsSingleAssetBundleAssetPack(string pack) => pack != discreteAssetPackName;

    public void AddSpriteAsset(string name, Sprite sprite)
    {
        SpriteAssets[name] = sprite;
        NewSpriteEvent?.Invoke();
    }

    protected override void OnCreate() => World.Scenes.Keep(Object);
}
