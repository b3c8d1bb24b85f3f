using Quadrille.Engine;

namespace Quadrille.Game.Menus.Leaderboard;

/// <summary>One player of a leaderboard.</summary>
public sealed class LeaderboardItemController : Component
{
    private static readonly Color Own = Color.Parse("#B9EC9A");

    public Text txtOrder = null!;
    public Text txtPlayerName = null!;
    public Text textPlayerScore = null!;
    public Widget background = null!;

    public void Show(LeaderboardPlayer player, int rank)
    {
        txtOrder.SetNumber(rank);
        txtPlayerName.Content = Shorten(player.Name);
        textPlayerScore.Content = ScoreFormat.FormatNumber(player.score);
        background.Color = player.IsMainPlayer ? Own : PaperColors.Paper;
    }

    /// <summary>Nobody reads more than this, and some would send a novel.</summary>
    private static string Shorten(string name) => name.Length <= 40 ? name : name[..39] + "…";
}
