/*
 * Retrieves an asset pack, then looks up one template component in the content and yields the
 * payload last. Blank names or a zero switch give an EmptyPayload before any request is made.
 */
using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Songs.Characters.Resources;

/// <summary>A template out of an asset pack, while these are switched on.</summary>
/// <param name="packName">The pack.</param>
/// <param name="assetName">Content path inside it.</param>
public sealed class AssetPackSource(string packName, string assetName) : ILoadSource
{
    public IEnumerator Load<T>() where T : Component
    {
        if (packName.Length == 0 || assetName.Length == 0 || GameConstants.EGABL == 0)
        {
            yield return new EmptyPayload();
            yield break;
        }
        var world = World.Current;
        var request = world.Services.Packs.Retrieve(packName);
        while (!request.IsDone)
        {
            // Null means that an answer is still due, and the wait below lasts until the callback
            // sets it.
            bool? isAccepted = request.WaitsForWiFi ? null : true;
            if (isAccepted == null)
                world.Services.Packs.ConfirmMobileData(answer => isAccepted = answer);
            yield return Wait.Until(() => isAccepted != null);
            if (isAccepted == false)
                break;
        }
        var path = $"packs/{packName}/{assetName}";
        // A refusal can leave the loop before the request is done, so IsDone is tested again here.
        var found = request is { IsDone: true, Fault: null } && world.Content.Exists(path) ? world.Content.GetTemplate(path)?.Get<T>() : null;
        if (found == null)
            world.Log.Warning($"Couldn't load pack {packName} : {assetName}");
        yield return found == null ? new EmptyPayload() : new LoadedPayload(found);
    }
}
