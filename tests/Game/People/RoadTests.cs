namespace Quadrille.Tests.Game.People;

/// <summary>ROADS=8 in the environment has everybody follow the ball along eight roads of each song, and leaves a table of it in <c>tests/bin/road.md</c>.</summary>
public sealed class RoadTests
{
    private static readonly Visitor[] Everybody =
    [
        new("hands off", static (_, _, _) => [], IsBlind: true),
        .. Skill.All.Select(static skill => new Visitor(skill.Name, (play, hands, number) => HumanPlay.PlayersOf(play, hands, skill, number))),
    ];

    private readonly Trial trial = new(GameMode.BounderFreePlay, Everybody);

    [Fact]
    public void TheBallFinishesNoSongByItself()
    {
        if (Environment.GetEnvironmentVariable("ROADS") is { } roads)
        {
            trial.PlayAll(roads);
            File.WriteAllLines(Path.Combine(AppContext.BaseDirectory, "../../road.md"), trial.Table());
        }
        else
        {
            trial.Play(from number in Enumerable.Range(0, 4) select ("dust-on-a-wing", GameDifficulty.hard, Everybody[0], number));
        }
        trial.Judge();
    }
}
