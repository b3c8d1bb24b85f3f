/*
 * Shows the singers from the content's characters folders one at a time on a trial stage. Start
 * and each Tab press go through ShowNext, which replaces both the singer and the hand object whose
 * components move it.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Modes.SingerTest;

/// <summary>For whoever draws singers: one after another on the trial stage, moved by hand. Tab brings the next one.</summary>
public sealed class SingerBenchScene : Scene
{
    public override IEnumerable<string> Needs => [TrialStage.Pictures];

    public override void Build()
    {
        MenuCamera.Build();
        new SceneObject("bench").Add<Bench>(static bench => bench.trialStage = TrialStage.Build(bench.Object));
    }

    private sealed class Bench : Component
    {
        public TrialStage trialStage = null!;

        private string[] ids = [];
        private int shown = -1;
        private SceneObject? hand;

        protected override void OnStart()
        {
            // Ordinal sorting makes the order independent of the machine's language.
            ids = [.. World.Content.ListFolders("characters").Order(StringComparer.Ordinal)];
            ShowNext();
        }

        protected override void OnStep()
        {
            if (World.Input.WasPressed(Key.Tab))
                ShowNext();
        }

        private void ShowNext()
        {
            // The old singer must be gone at once, because the new hand's TestCharacterController
            // looks up a Character when it starts.
            World.Find<Character>()?.Object.DestroyNow();
            hand?.DestroyNow();
            // From -1 the first call gives 0; with three folders, 2 wraps back to 0.
            shown = (shown + 1) % ids.Length;
            var singer = World.Content.GetTemplate($"characters/{ids[shown]}/character")!.Copy();
            trialStage.Place(singer.Need<Character>());
            hand = new SceneObject("hand");
            hand.Add<CharacterDataUnitTest>(check => check.listCharacters = [singer]);
            hand.Add<TestCharacterController>();
        }
    }
}
