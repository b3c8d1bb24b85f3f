/*
 * Runs a game on the given folder in which each round wins two achievements with their prizes,
 * prints what the store holds and clears it for the next round.
 */
namespace Quadrille.Tests.Game.Meta;

/// <summary>A game in which one song earns two achievements, over and over, until somebody kills it.</summary>
internal static class PrizeWinner
{
    /// <summary>The key of each mark, and that of its prize.</summary>
    public static readonly (string Mark, string Prize)[] Keys =
        [("AchievementStorage_Collected_notes", "NOTE-UnlockCharactersugar-glass"), ("AchievementStorage_Collected_friend", "GF-UnlockCharactergf-puppet")];

    /// <summary>
    /// Never returns, so whoever calls it must end the process from outside.
    /// </summary>
    public static void WinWithoutPause(string folder)
    {
        using var game = new GameDriver(folder);
        AchievementCollection.Instance.allAchievements =
        [
            new GeneralAchievement { id = "notes", rewards = [new RewardData("notes", RewardType.UNLOCK_NOTE, 1) { specialRewardId = "sugar-glass" }] },
            new GeneralAchievement { id = "friend", rewards = [new RewardData("friend", RewardType.UNLOCK_CHARACTER_GF, 1) { specialRewardId = "gf-puppet" }] },
        ];
        game.Run(0.1);
        while (true)
        {
            GameActivityCenter.Instance!.PushActivity(new SongFinishedActivity(new MatchRecorder { songId = "quillop" }));
            game.Run(0.1);
            // Prints the mark and then the prize of each pair, so a round in which both were
            // stored reads "11 11".
            Console.WriteLine(string.Join(' ', Keys.Select(keys => $"{Read(keys.Mark)}{Read(keys.Prize)}")));
            // Mark and prize are deleted in one group, so that the next round can win both anew.
            game.World.Store.Together(() => Array.ForEach(Keys, keys =>
            {
                game.World.Store.Delete(keys.Mark);
                game.World.Store.Delete(keys.Prize);
            }));
            // Empties the queue of boxes, which would otherwise grow with each round.
            while (RewardSystem.pendingPopups.Next != null)
                RewardSystem.pendingPopups.NoteSeen();
        }

        int Read(string key) => game.World.Store.GetInt(key);
    }
}
