using Quadrille.Engine;

namespace Quadrille.Tests.Game.Evenings;

/// <summary>What must hold at every moment while the game is open.</summary>
/// <param name="tell">Hears of each break.</param>
internal sealed class Laws(GameDriver game, Action<string> tell)
{
    /// <summary>Seconds. Whoever presses at random finds a way on long before.</summary>
    private const double LongestStay = 300;

    /// <summary>Seconds in which a new screen finds its place, its music and its speed.</summary>
    private const double Settling = 6;

    /// <summary>A screen that is opened again holds as much as before, give or take what the player has opened.</summary>
    private const double MostGrowth = 1.5;

    /// <summary>Sounds at once, however fast somebody presses.</summary>
    private const int MostSounds = 8;

    private readonly DrawList picture = new();
    private readonly List<Component> parts = [];
    private readonly List<Pressable> buttons = [];
    private readonly HashSet<string> visited = [];
    private readonly Dictionary<string, int> partsByScene = [];
    private readonly Dictionary<string, int> looks = [];
    private readonly Dues dues = new(game.World, tell);
    private readonly Gifts gifts = new(game.World, tell);
    private readonly Looks texts = new(game.World, tell);
    private float? lastSongTime;
    private double sinceChange;
    private double sinceLook;

    public bool IsStuck => sinceChange > LongestStay;

    public void Check(double seconds)
    {
        // Whoever sings well can stay at a meal for ever.
        var songTime = GameController.THIS?.ChartTime;
        sinceChange = songTime == lastSongTime ? sinceChange + seconds : 0;
        lastSongTime = songTime;
        sinceLook += seconds;
        dues.Check();
        gifts.Check(seconds);
        foreach (var error in game.Errors.Where(static error => !IsOfMeddledNotes(error)))
            tell(error);
        game.Errors.Clear();
        if (game.World.Scenes.HasJustChanged)
            ComeTo(game.Scene);
        if (sinceLook > 1)
            Look();
        if (IsStuck)
            tell($"There is no way out of \"{game.Scene}\".");
    }

    /// <summary>The log has to say that the saved game names notes which don't exist.</summary>
    private static bool IsOfMeddledNotes(string error) =>
        error.StartsWith("Character selection does not exist in Resources/notes", StringComparison.Ordinal)
        && Meddler.OddTexts.Contains(RepositoryHub.Instance.PlayerInfoRepository.NoteInUse);

    private void ComeTo(string scene)
    {
        sinceChange = 0;
        looks.Clear();
        // At the first visit the overlays and managers that stay are not there yet.
        if (visited.Add(scene))
            return;
        parts.Clear();
        game.World.FindAll(parts, includeInactive: true);
        if (parts.Count > partsByScene.GetValueOrDefault(scene, parts.Count) * MostGrowth)
            tell($"\"{scene}\" held {partsByScene[scene]} parts before and holds {parts.Count} now.");
        partsByScene.TryAdd(scene, parts.Count);
    }

    private void Look()
    {
        sinceLook = 0;
        dues.CountBelongings();
        LookAtPicture();
        texts.Look();
        if (sinceChange < Settling || SceneController.ins is not { IsPlay: false, isSwitchingScene: false })
            return;
        Expect(game.World.Clock.Scale == 1, "time runs at its usual speed");
        ListenTo(AudioManager2.Instance.musicSource);
        LookAtButtons();
    }

    /// <summary>Beside the music there are only short sounds, and each ends with its clip.</summary>
    private void ListenTo(AudioSource music)
    {
        Expect(music.IsPlaying || game.World.Screen.IsHidden, "there is music");
        Expect(game.World.Audio.Sounds.Count() <= MostSounds, $"at most {MostSounds} sounds are heard at once");
        foreach (var sound in game.World.Audio.Sounds)
        {
            if (sound.Clip != music.Clip && (sound.IsLoop || sound.Seconds > sound.Clip.Length + 0.1))
                tell($"\"{sound.Clip.Name}\" doesn't end in \"{game.Scene}\".");
        }
    }

    /// <summary>It can be drawn, and everything in it has a place.</summary>
    private void LookAtPicture()
    {
        game.World.Drawing.Fill(picture);
        var isSound = true;
        foreach (ref readonly var corner in picture.Vertices)
            isSound &= float.IsFinite(corner.Position.X + corner.Position.Y);
        Expect(isSound, "everything has a place");
    }

    private void LookAtButtons()
    {
        buttons.Clear();
        game.World.FindAll(buttons);
        var screen = new Bounds(default, game.World.Screen.Size);
        foreach (var button in buttons)
        {
            if (button.Canvas?.Space == CanvasSpace.Overlay && button.Object.GetInParents<IDragListener>() == null)
                Expect(screen.Contains(RandomPlayer.PlaceOf(button)), $"the button \"{button.Object.Name}\" lies in the picture");
        }
    }

    /// <summary>A fault is what lasts for some seconds of a screen: things may come and go.</summary>
    private void Expect(bool isSo, string law)
    {
        var count = looks[law] = isSo ? 0 : looks.GetValueOrDefault(law) + 1;
        if (count == 5)
            tell($"It doesn't hold in \"{game.Scene}\" that {law}.");
    }
}
