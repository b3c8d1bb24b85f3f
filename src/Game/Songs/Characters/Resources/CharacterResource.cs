using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Songs.Characters.Resources;

/// <summary>A singer that can take a role on the stage: what menus show of it, and where its template is.</summary>
public class CharacterResource
{
    public string? id;
    public Sprite? iconSprite;
    public string name = "";

    /// <summary>One line about the singer.</summary>
    public string line = "";

    /// <summary>Place inside an asset pack; empty for singers that come with the game.</summary>
    public string assetBundleFilePath = "";

    /// <summary>Content folder that holds the template.</summary>
    public string templateFolder = "characters";

    /// <summary>False for singers that only an event gives.</summary>
    public bool canUnlockByAds = true;

    /// <summary>The event that gives the singer, named like its scene; empty for most.</summary>
    public string eventId = "";

    public string? Id => id;

    public Sprite? Icon => iconSprite;

    public bool IsBundled => assetBundleFilePath.Length > 0;

    public bool CanUnlockByAds => canUnlockByAds;

    /// <summary>Fetches the template. The last value that the routine yields is a <see cref="LoadedPayload"/> or an <see cref="EmptyPayload"/>.</summary>
    public virtual IEnumerator Load(Component host) => Loader(host).Load();

    public virtual void Load(Component host, Action<Character>? onLoaded, Action? onFailed) => Loader(host).Load(onLoaded, onFailed);

    private ObjectLoader<Character> Loader(Component host) =>
        ObjectLoader<Character>.Create(host)
            .Add(new AssetPackSource(id ?? "", assetBundleFilePath))
            .Add(new BuiltInResourceHandle($"{templateFolder}/{id}/character"));
}

/// <summary>Stands in where no singer is found; there is nothing to load.</summary>
public sealed class EmptyCharacterResource : CharacterResource
{
    public static EmptyCharacterResource Default => new();

    public override IEnumerator Load(Component host)
    {
        yield return new EmptyPayload();
    }

    public override void Load(Component host, Action<Character>? onLoaded, Action? onFailed) => onFailed?.Invoke();
}
