using Quadrille.Engine;

namespace Quadrille.Game.Play.Scenes;

/// <summary>One stage on its own, which is played at once with some song.</summary>
/// <param name="stageId">Name of its folder in the content.</param>
public sealed class StageTestScene(string stageId, bool isBot) : Scene
{
    private string Stage => $"stages/{stageId}/stage";

    public override IEnumerable<string> Needs => [Stage];

    public override void Build()
    {
        World.Current.Content.GetTemplate(Stage)!.Copy();
        new SceneObject("test").Add<TestMap>(test => test.isBotPlay = isBot);
    }
}
