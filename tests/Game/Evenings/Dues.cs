using Quadrille.Engine;

namespace Quadrille.Tests.Game.Evenings;

/// <summary>What the player gets was sung for, and what the player pays for, with coins or a break, gives something.</summary>
[HandlesActivity(typeof(SongFinishedActivity), typeof(GameLostActivity))]
internal sealed class Dues : IGameActivityHandler
{
    /// <summary>Seconds in which the way into a play has begun it.</summary>
    private const double LongestWay = 5;

    /// <summary>Coins in place of a present that the player had already.</summary>
    private const int Present = 100;

    private readonly World world;
    private readonly Action<string> tell;
    private int coins = PlayerProgressPrefs.GetCoins();
    private HashSet<string> belongings = Belongings.Count();
    private string lastPress = "";
    private AdBreak? rest;
    private string wish = "";
    private double restEnd;
    private PlayChoice? playBefore;

    /// <param name="tell">Hears of each breach.</param>
    public Dues(World world, Action<string> tell)
    {
        (this.world, this.tell) = (world, tell);
        GameActivityCenter.Instance!.Register(this);
        ((LocalAds)world.Services.Ads).BreakStarted += Begin;
        world.Touches.Clicked += pressed => lastPress = pressed.Object.Name;
        // They can put a price on a song that was open, in the moment in which another one is bought.
        RemoteConfig.ins!.onRemoteConfigLoad += CheckCoins;
        RemoteConfig.ins.onRemoteConfigLoad += CountBelongings;
    }

    public string Id => nameof(Dues);

    /// <summary>Own music, a locked week and a stall that a break has passed cost one for each play.</summary>
    private bool HasBegunPaidPlay =>
        LevelController.ins!.Choice is { Music: not null } or { IsTryWeek: true } or { Mode: GameMode.Challenge }
        && !ReferenceEquals(LevelController.ins.Choice, playBefore);

    private static bool HasHit => GameController.THIS?.card.HasHits == true;

    public void Handle(IGameActivity activity)
    {
        var isForSkill = ((MatchRecordPayload)activity.Payload).MatchRecorder.worth.HasFlag(PlayWorth.Skill);
        if ((activity is SongFinishedActivity || isForSkill) && !HasHit)
            tell($"A {activity.GetType().Name} counts without a note that was hit.");
    }

    public void Check()
    {
        CheckCoins();
        CheckBreak();
    }

    /// <summary>Presents open things, too: look often.</summary>
    public void CountBelongings() => belongings = Belongings.Count();

    private void CheckCoins()
    {
        var now = PlayerProgressPrefs.GetCoins();
        if (now == coins)
            return;
        if (now > coins && !HasHit && (now - coins) % Present != 0)
            tell($"{now - coins} coins are paid without a note that was hit.");
        if (now < coins && !Gains())
            tell($"{coins - now} coins are spent, and nothing has opened.");
        coins = now;
    }

    private void Begin(AdBreak begun)
    {
        if (!begun.HasReward)
            return;
        CountBelongings();
        (rest, wish, restEnd, playBefore) = (begun, $"\"{lastPress}\" in \"{world.Scenes.ActiveName}\"", double.PositiveInfinity, LevelController.ins!.Choice);
    }

    private void CheckBreak()
    {
        if (rest?.IsOver(world.Clock) != true)
            return;
        restEnd = Math.Min(restEnd, world.Clock.RealNow);
        if (!rest.IsClosed && !Gains() && !HasBegunPaidPlay)
        {
            if (world.Clock.RealNow < restEnd + LongestWay)
                return;
            tell($"A break that was sat out for {wish} has changed nothing.");
        }
        rest = null;
    }

    private bool Gains()
    {
        var before = belongings;
        CountBelongings();
        return !belongings.IsSubsetOf(before);
    }
}
