/*
 * Lays out the result page of a challenge from the static state of the play just ended. AddResult
 * picks headline and sound by the outcome, gives every rule of the goal a ticket, and lets Settle
 * bring each ticket to its final look. The buttons built last reach the controller through its
 * static instance, which AddController supplies.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Challenge;

/// <summary>Over the stage that was played on: the promises as they stood at the end, and the ways on.</summary>
public sealed class ChallengeResultScene : GameResultScene
{
    private const float TicketHeight = 136;
    private const float Gap = 20;

    /// <summary>Height that tickets and coins may take together.</summary>
    private const float Room = 540;
    private const float Margin = 40;

    private static BaseChallenge Challenge => BaseChallenge.PlayingChallenge!;

    private static ChallengeAchievement Goal => BaseChallenge.PlayingChallengeAchievement!;

    private static DataTransaction Play => DataTransaction.Instance!;

    public override IEnumerable<string> Needs => [.. base.Needs, PromiseTicket.Signs, "sounds/broken"];

    protected override GameResultSceneController AddController(SceneObject holder)
    {
        BaseChallenge.EnsurePlaying();
        return holder.Add<ChallengeGameResultController>();
    }

    protected override SceneObject AddResult(SceneObject page) => page.Child("panel", static panel =>
    {
        panel.Rect.Fill();
        var (word, sound) = Play.gameResult switch
        {
            MatchOutcome.WIN => ($"<color={HexColors.GREEN}>WON</color>", "victory"),
            MatchOutcome.LOSE => ($"<color={HexColors.RED}>LOST</color>", "gameOverEnd"),
            _ => ("BROKEN", "broken"),
        };
        ResultPaper.AddHeadline(panel, word);
        AddPromises(panel);
        AddWays(ResultPaper.AddRow(panel));
        // Goes off before PlayOnEnable is added, so the sound waits until the panel is switched
        // on.
        panel.SetActive(false);
        panel.Add<PlayOnEnable>(shown => shown.soundFx = sound);
    });

    private static void AddPromises(SceneObject panel)
    {
        // A copy, so that the insert below doesn't change the goal's own filters.
        List<BaseAchievementFilter> rules = [.. Goal.Filters];
        if (ChallengeGameResultController.IsHealthLost)
            rules.Insert(0, new SungToItsEnd());
        var coins = Play.coinBonus > 0 ? 90 : 0;
        // Tickets shrink once the room runs short. Two rules without coins could have 250 and stay
        // at 136; four rules with coins get 450 / 4 - 20 = 92.5.
        var height = Math.Min(TicketHeight, (Room - coins) / rules.Count - Gap);
        var card = ResultPaper.AddCard(panel, rules.Count * (height + Gap) + coins + Margin);
        for (var i = 0; i < rules.Count; i++)
        {
            // The first rule stands on top, and the coins push the column up by half their height.
            // Two tickets of 136 without coins sit at 78 and -78.
            var place = ((rules.Count - 1) / 2f - i) * (height + Gap) + coins / 2f;
            var ticket = PromiseTicket.Build(card, rules[i], new(0, place), new(884, height), isFlat: true, isOver: true);
            ticket.Transform.LocalAngle = i % 2 == 0 ? 1.2f : -0.8f;
            Settle(ticket, rules[i]);
        }
        var (row, amount) = ResultPaper.AddCoins(card);
        amount.Content = "+" + Play.coinBonus;
        row.SetActive(coins > 0);
    }

    /// <summary>A broken song was ended early: what it hadn't settled by then stays open.</summary>
    private static void Settle(PromiseTicket ticket, BaseAchievementFilter rule)
    {
        var play = Play.matchRecorder ?? new MatchRecorder();
        // Only a broken play leaves rules undecided, and only a live filter can tell broken from
        // open. The rest get a final verdict from ShowEnd.
        if (Play.gameResult != MatchOutcome.CHALLENGE_BROKEN || rule is not ILiveChallengeFilter live)
            ticket.ShowEnd(play);
        else if (live.IsBroke(play))
            ticket.Tear(play);
        else
            ticket.Show(play);
    }

    private static void AddWays(SceneObject row)
    {
        AddPill(row, GameMode.Challenge.Record.ReturnName, PillKind.Back, 256, static result => result.OnBtnHomeClick());
        row.Add<BackKey>(static key => key.Pressed = static () => GameResultSceneController.ins!.OnBtnHomeClick());
        if (Play.gameResult == MatchOutcome.WIN)
        {
            AddPill(row, "NEXT", PillKind.Onward, 420, static result => result.GoOn());
            return;
        }
        AddPill(row, "REPLAY", PillKind.Again, 404, static result =>
        {
            result.isReplayPress = true;
            result.OnBtnReplayClick();
        });
        // Passing by is offered only while the challenge hasn't been got over already and another
        // one follows it.
        if (!Challenge.IsGotOver && Challenge.HasNextChallenge)
            Paper.Price(AddPill(row, "NEXT", PillKind.Onward, 316, static result => result.PassByBreak()), "cupSign", "short break", 32);
    }

    private static Button AddPill(SceneObject row, string word, PillKind kind, float width, Action<ChallengeGameResultController> choose)
    {
        var pill = Paper.Pill(row, word, kind);
        pill.Rect.Size = new(width, 166);
        // The controller is looked up at the click, not while the row is built. The cast holds
        // because AddController adds this very type.
        pill.Clicked += () => choose((ChallengeGameResultController)GameResultSceneController.ins!);
        return pill;
    }

    /// <summary>Goes without saying before a play; after a lost one it says what was missing.</summary>
    private sealed class SungToItsEnd : RecordFilter
    {
        public override string Description => "Sing the song to its end";

        protected override bool Judge(MatchRecorder record) => record.isWin;
    }
}
