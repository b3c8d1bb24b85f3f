using Quadrille.Game.Modes.Shooting;

namespace Quadrille.Tests.Game.Evenings;

/// <summary>What the player gets was sung for, and what the player pays for opens.</summary>
[HandlesActivity(typeof(SongFinishedActivity), typeof(GameLostActivity))]
internal sealed class Dues : IGameActivityHandler
{
    private readonly Action<string> tell;
    private int coins = PlayerProgressPrefs.GetCoins();
    private int open;

    /// <param name="tell">Hears of each break.</param>
    public Dues(Action<string> tell)
    {
        this.tell = tell;
        GameActivityCenter.Instance!.Register(this);
    }

    public string Id => nameof(Dues);

    private static bool HasHit => GameController.THIS?.card.HasHits == true;

    public void Handle(IGameActivity activity)
    {
        var isForSkill = ((MatchRecordPayload)activity.Payload).MatchRecorder.worth.HasFlag(PlayWorth.Skill);
        if ((activity is SongFinishedActivity || isForSkill) && !HasHit)
            tell($"A {activity.GetType().Name} counts without a note that was hit.");
    }

    public void CheckCoins()
    {
        var now = PlayerProgressPrefs.GetCoins();
        if (now == coins)
            return;
        if (now > coins && !HasHit)
            tell($"{now - coins} coins are paid without a note that was hit.");
        var before = open;
        CountWhatIsOpen();
        if (now < coins && open <= before)
            tell($"{coins - now} coins are spent, and nothing has opened.");
        coins = now;
    }

    /// <summary>As the lists and shelves ask for it. Breaks open things, too: look often.</summary>
    public void CountWhatIsOpen()
    {
        var guns = GunsConfig.Load();
        open = LevelController.ins!.allSongs.Count(static song => song.IsUnlocked())
            + CountSingers("", "boyfriends") + CountSingers("GF-", "girlfriends") + CountSingers("OP-", "opponents")
            + guns.listGuns.Count(gun => guns.IsOwned(gun.gunID));
    }

    private static int CountSingers(string prefix, string role) =>
        GameContent.GetCharacters(role).Resources.Count(singer => PlayerProgressPrefs.IsCharacterUnlocked(prefix, singer.id!));
}
