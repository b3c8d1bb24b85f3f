namespace Quadrille.Tests.Game.Shell;

public sealed class UnsavedNoticeTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("quadrille-test-");

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public void ProgressThatIsNotSavedIsToldBetweenPlaysUntilItIs()
    {
        // A folder in the file's place refuses every write, as a full disk does.
        var obstacle = folder.CreateSubdirectory("store.json.new");
        using var game = new GameDriver(folder.FullName);
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.World.Store.SetInt("coins", 5);
        WaitForDisk(game, isFull: true);
        // Behind a break its key would put it away unseen.
        AdsManager.Instance.ShowRewardedAd(null, null, null);
        game.Run(0.5);
        Assert.False(game.Shows("OK"));
        game.RunUntil(() => game.Shows("OK"));
        // Below it, its key would put a present away unseen, too.
        RewardSystem.HandleReceivedReward(new RewardData("gift", RewardType.UNLOCK_NOTE, 1));
        game.Run(1);
        Assert.False(game.Shows("THANKS!"));
        game.Press("OK");
        game.Run(1);
        Assert.False(game.Shows("OK"));
        game.Press("THANKS!");

        game.Play("quillop");
        Assert.False(game.Shows("OK"));
        game.GoTo(SceneController.SCENE_MODE_SELECT);
        game.RunUntil(() => game.Shows("OK"));
        obstacle.Delete();
        WaitForDisk(game, isFull: false);
        game.Run(0.1);
        Assert.False(game.Shows("OK"));
    }

    private static void WaitForDisk(GameDriver game, bool isFull) =>
        Assert.True(SpinWait.SpinUntil(() => game.World.Store.Trouble != null == isFull, TimeSpan.FromSeconds(20)));
}
