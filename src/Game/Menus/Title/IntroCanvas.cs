/*
 * Builds the hidden canvas for the clip and puts a GameIntroController on the given object. That
 * controller shows the container when it preloads a clip and hides it at the end, by itself or
 * through the skip area.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Title;

/// <summary>The short clip that covers the title at the first starts of the game; a tap anywhere ends it.</summary>
internal static class IntroCanvas
{
    private const string Clips = "films/intros";

    /// <summary>Over the title and under everything that the player may open.</summary>
    private const int Order = CanvasOrder.Settings - 1;

    public static void Build(SceneObject controller)
    {
        var container = Canvas.Make("intro", Order);
        container.SetActive(false);
        var film = container.Child("film");
        film.Rect.Fill();
        film.Add<AudioSource>(static sound => (sound.IsMusic, sound.Volume) = (true, AudioManager2.Instance.musicVolume));
        // The container is switched on while the clip still loads, so being enabled must not start
        // the film; PlayGameIntro does that.
        film.Add<VideoPlayer>(static video => video.PlayOnEnable = false);
        var intro = controller.Add<GameIntroController>(intro =>
        {
            intro.gameIntroDataConfig = controller.World.Content.GetRecord<GameIntroDataConfig>(Clips) ?? new GameIntroDataConfig();
            intro.gameIntroContainer = container;
            intro.onlineVideoPlayer = film.Add<OnlineVideoPlayer>();
        });
        AddSkip(container, intro);
    }

    /// <summary>
    /// A skip during loading clears currentIntro, which also ends HomeController's wait; the clip
    /// isn't marked as shown, because it wasn't playing yet.
    /// </summary>
    private static void AddSkip(SceneObject container, GameIntroController intro)
    {
        var anywhere = container.Child("skip");
        anywhere.Rect.Fill();
        anywhere.Add<Image>(static area => (area.Color, area.TakesTouch) = (Color.Clear, true));
        anywhere.Add<Button>(button => button.SinkDepth = 0).OnClick.Add(intro.SkipGameIntro);
        anywhere.Add<BackKey>(key => (key.Pressed, key.Sound) = (intro.SkipGameIntro, ButtonSoundType.se_bt));
        var hint = Paper.Text(Paper.Page(anywhere), "TAP TO SKIP", 34, PaperColors.Paper.WithAlpha(0.7f));
        hint.Rect.Place(new(0.5f, 0), new(0, 40), new(600, 50));
    }
}
