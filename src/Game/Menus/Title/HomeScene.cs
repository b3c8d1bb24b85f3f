/*
 * Builds the title page and ties it to HomeController, whose EnterGame answers both the play pill
 * and the tap area. BuildBackdrop keeps the fair's music, which Fill passes to TitleSingers with
 * the four coins, so that they hop to its beat. The clip that may cover the page is added last, on
 * the controller's own object.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Title;

/// <summary>The title: the singers rehearse at the fair, and a tap anywhere leads on.</summary>
public sealed class HomeScene : MenuScene
{
    private const string Coins = "pictures/loading";

    /// <summary>
    /// The index is the lane number by which TitleSingers picks the sign that hops, and the name is
    /// also the sprite's name within Coins.
    /// </summary>
    private static readonly string[] Lanes = ["moon", "drop", "star", "flame"];

    /// <summary>
    /// Set by BuildBackdrop and read by Fill, so the backdrop has to be built first.
    /// </summary>
    private MenuMusic music = null!;

    public override IEnumerable<string> Needs => [.. base.Needs, Coins, .. TitleSingers.Needs];

    protected override void BuildBackdrop() => music = FairNight.Build();

    protected override void Fill(SceneObject page)
    {
        var home = new SceneObject("home").Add<HomeController>();
        AddTapArea(page, home.EnterGame);
        var title = Paper.Title(page, "QUADRILLE", 150);
        title.Rect.Place(new(0.5f), new(0, -125), new(1060, 240));
        title.Transform.LocalAngle = 3;
        TitleSingers.Build(music, AddCoins(page));
        var play = Paper.Pill(page, "TAP TO PLAY", PillKind.Onward, home.EnterGame);
        play.Rect.Place(new(0.5f), new(0, -585), new(516, 166));
        AddSettings(page);
        var support = SupportScreen.Build();
        SupportScreen.AddButton(page, support).Rect.Place(Vector2.Zero, new(165, 80), new(250, 92));
        AddSmallPrint(page);
        BannerPaper.AddToTitle(page);
        ExitGamePopupCanvas.Build();
        // Must exist before HomeController looks for GameIntroController.ins; if it finds none, it
        // goes on without a clip.
        IntroCanvas.Build(home.Object);
    }

    /// <summary>The whole screen is one button, under the others.</summary>
    private static void AddTapArea(SceneObject page, Action onTap)
    {
        var area = page.Child("tap");
        // Negative insets widen the area past both sides of the page, so a tap beside it counts
        // too.
        area.Rect.Fill(-Paper.Beside, 0, -Paper.Beside, 0);
        area.Add<Image>(static image => (image.Color, image.TakesTouch) = (Color.Clear, true));
        area.Add<Button>(button =>
        {
            (button.SinkDepth, button.Sound) = (0, ButtonSoundType.se_bt_ok);
            button.OnClick.Add(onTap);
        });
    }

    private static SceneObject[] AddCoins(SceneObject page)
    {
        var coins = new SceneObject[Lanes.Length];
        for (var lane = 0; lane < Lanes.Length; lane++)
        {
            coins[lane] = page.Child(Lanes[lane]);
            // The centres lie at −210, −70, 70 and 210, so four coins 140 wide touch and are
            // centred as a row.
            coins[lane].Rect.Place(new(0.5f), new(-210 + 140 * lane, -302), new(140));
            coins[lane].Add<Image>(image => image.Sprite = page.World.Content.GetSprite($"{Coins}#{Lanes[lane]}"));
        }
        return coins;
    }

    private static void AddSmallPrint(SceneObject page)
    {
        var version = Paper.Text(page, "", 34, PaperColors.Paper.WithAlpha(0.7f));
        version.Rect.Place(new(0.5f, 0), new(0, 76), new(600, 50));
        version.Object.Add<GameVersionInfo>(info => info.gameVersionText = version);
        var policy = Paper.SmallPill(page, "Privacy policy", PillKind.Back);
        policy.Rect.Place(new(1, 0), new(-220, 80), new(360, 92));
        policy.Sound = ButtonSoundType.se_bt_ok;
        policy.OnClick.Add(policy.Object.Add<PrivacyPolicyUI>().OnClick);
    }
}
