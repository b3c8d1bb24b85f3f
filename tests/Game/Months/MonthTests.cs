using System.Globalization;

namespace Quadrille.Tests.Game.Months;

/// <summary>MONTH=31 in the environment has somebody come by on most of that many days, and leaves a diary of it in <c>tests/bin/month.md</c>.</summary>
public sealed class MonthTests
{
    /// <summary>In which a good singer earns all that has a present.</summary>
    private const int WholeMonth = 28;

    /// <summary>Up to so many are soon over.</summary>
    private const int FewDays = 3;

    private static readonly DateTime FirstEvening = new(2027, 1, 1, 19, 30, 0);

    [Fact]
    public void EveryPresentGivesSomethingAndNothingIsPaidForTwice()
    {
        var days = int.Parse(Environment.GetEnvironmentVariable("MONTH") ?? "3", CultureInfo.InvariantCulture);
        var diary = new Diary();
        var folder = Directory.CreateTempSubdirectory("quadrille-month-").FullName;
        try
        {
            for (var date = FirstEvening; date < FirstEvening.AddDays(days); date = date.AddDays(1))
            {
                // On Thursdays there is something else.
                if (date.DayOfWeek == DayOfWeek.Thursday)
                    continue;
                using var visitor = new Visitor(folder, date, diary) { IsInHurry = days <= FewDays };
                visitor.SpendEvening(minutes: days <= FewDays ? 8 : 30);
            }
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
            if (days > FewDays)
                File.WriteAllLines(Path.Combine(AppContext.BaseDirectory, "../../month.md"), diary.Lines);
        }
        diary.CheckPromises();
        if (days >= WholeMonth)
            Assert.Equal(Promises().Order(), diary.Kept.Order());
        Faults.None(diary.Faults);
    }

    /// <summary>Everything in the game that gives a present.</summary>
    private static IEnumerable<string> Promises()
    {
        using var game = new GameDriver();
        return
        [
            .. LoginBonusCollection.Make().listLoginBonusMasters.SelectMany(static campaign => campaign.days).Select(static day => $"Day {day.day}"),
            .. EventCatalogue.All.SelectMany(static plan => plan.Weeks).Select(static week => week.Name),
            .. AchievementCollection.Instance.allAchievements.Where(static achievement => achievement.Rewards.Count > 0).Select(static achievement => achievement.Title),
        ];
    }
}
