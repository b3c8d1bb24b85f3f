using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Title;

/// <summary>The singers of the title: one sings a phrase, another answers, and the lane signs hop with their notes.</summary>
public sealed class TitleSingers : Component, ITick
{
    private const float HopHeight = 26;
    private const float HopSeconds = 0.11f;

    private static readonly (string Id, float X, float Scale)[] Cast =
        [("default-gf", 0.03f, 0.9f), ("default-op", -1.75f, 1), ("default-bf", 1.8f, 1)];

    /// <summary>Who sings in each bar, by place in the cast, and the lanes of its beats; −1 rests.</summary>
    private static readonly (int Singer, int[] Lanes)[] Bars =
    [
        (1, [0, 1, 2, 3]), (2, [0, 1, 2, 3]), (1, [3, 1, 2, 0]), (2, [3, 1, 2, 0]),
        (1, [1, 1, 2, -1]), (2, [1, 1, 2, -1]), (0, [0, 3, 0, 3]), (0, [-1, -1, -1, -1]),
    ];

    /// <summary>The signs of the four lanes.</summary>
    public SceneObject[] Signs { get; set; } = [];

    public Character[] Singers { get; set; } = [];

    public static IEnumerable<string> Needs => Cast.Select(static singer => PathOf(singer.Id));

    /// <summary>Places the singers on the fair's floor and gives them the beat.</summary>
    public static void Build(MenuMusic music, SceneObject[] signs)
    {
        var stage = new SceneObject("singers");
        var singers = Cast.Select(singer => Place(stage, singer)).OfType<Character>().ToArray();
        if (singers.Length < Cast.Length)
            return;
        foreach (var singer in singers)
            music.Add(singer.Object);
        stage.Add<TitleSingers>(choir => (choir.Signs, choir.Singers) = (signs, singers));
        music.Add(stage);
    }

    public void Tick(int bpm)
    {
        var beat = (int)(MenuMusic.ins?.Beat ?? 0);
        var (singer, lanes) = Bars[beat / 4 % Bars.Length];
        var lane = lanes[beat % 4];
        if (lane < 0)
            return;
        Singers[singer].Sing(lane);
        Hop(Signs[lane]);
    }

    private static Character? Place(SceneObject stage, (string Id, float X, float Scale) singer)
    {
        var figure = stage.World.Content.GetTemplate(PathOf(singer.Id))?.Copy(stage);
        if (figure == null)
            return null;
        figure.Transform.LocalPosition = new Vector3(singer.X, FairNight.FloorY, 0);
        figure.Transform.UniformScale = singer.Scale;
        return figure.Get<Character>();
    }

    private static void Hop(SceneObject sign)
    {
        var rest = sign.Rect.AnchoredPosition.Y;
        sign.Rect.AnchorMoveYTo(rest + HopHeight, HopSeconds).SetLoops(2, LoopKind.PingPong);
    }

    private static string PathOf(string id) => $"characters/{id}/character";
}
