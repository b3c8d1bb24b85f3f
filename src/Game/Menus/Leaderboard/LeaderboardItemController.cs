using System.Globalization;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Leaderboard;

/// <summary>One player of a leaderboard.</summary>
public sealed class LeaderboardItemController : Component
{
    private const int LongestName = 40;

    /// <summary>Gold, silver and bronze.</summary>
    private static readonly Color[] Medals = [PaperColors.Amber, Color.Parse("#D5DAE8"), Color.Parse("#E09A5B")];

    private static readonly Color Own = Color.Parse("#B9EC9A");

    /// <summary>The disc of the medal that the first three get.</summary>
    public RoundBox medal = null!;
    public Text txtOrder = null!;
    public Text txtPlayerName = null!;
    public Text textPlayerScore = null!;
    public Widget background = null!;

    public void Show(LeaderboardPlayer player, int rank)
    {
        medal.Object.Parent!.SetActive(rank <= Medals.Length);
        medal.Color = Medals[Math.Min(rank, Medals.Length) - 1];
        txtOrder.SetNumber(rank);
        txtPlayerName.Content = Tame(player.Name);
        textPlayerScore.Content = ScoreFormat.FormatNumber(player.score);
        background.Color = player.IsMainPlayer ? Own : PaperColors.Paper;
    }

    /// <summary>One short line: nobody reads more, and some would send a novel.</summary>
    private static string Tame(string name) => string.Concat(GeneralUtils.Shorten(name, LongestName).Select(static sign => IsSeen(sign) ? sign : ' '));

    private static bool IsSeen(char sign) => char.GetUnicodeCategory(sign) is not (UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator);
}
