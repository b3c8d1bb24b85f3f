using Quadrille.Engine;

namespace Quadrille.Game.Play.Scenes;

/// <summary>One stage on its own, which is played at once with some song.</summary>
/// <param name="stageId">Name of its folder in the content.</param>
public sealed class StageTestScene(string stageId, bool isBot) : Scene
{
    private string Stage => $"stages/{stageId}/stage";

    public override IEnumerable<string> Needs => [Stage];

    /// <summary>The stage wakes in its play alone, like that of a song.</summary>
    public override void Build() => new SceneObject("test").Add<TestMap>(test =>
        (test.mapData, test.isBotPlay) = (World.Current.Content.GetTemplate(Stage)?.Get<MapData>(), isBot));
}
