/*
 * Puts the Character found on a scene object into one of the stage's singer fields, then adds its
 * object to the play's music controller; a change of either side also updates the health bar.
 * Without a play or a live object, nothing changes.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Play.Stages;

/// <summary>Changes who sings on the stage while a song runs.</summary>
public static class StageCast
{
    extension(MapData stage)
    {
        /// <summary>Makes another character the opponent of the chart, whichever side the swap has put that role on.</summary>
        public void ChangeOpPlayerInMap(SceneObject? newSinger) =>
            ChangeSinger(stage, newSinger, isOpponentField: LevelController.ins is not { isSwapCharacter: true });

        // With the swap on, the player's singer is held in opPlayer, so that field is written
        // instead of myPlayer.
        public void ChangeMyPlayerInMap(SceneObject? newSinger) =>
            ChangeSinger(stage, newSinger, isOpponentField: LevelController.ins is { isSwapCharacter: true });

        public void ChangeGirlfriendInMap(SceneObject? newSinger)
        {
            if (FindSinger(newSinger) is not { } singer)
                return;
            stage.girlFriendPlayer = singer;
            // THIS can't be null here: FindSinger finds nobody without a play.
            GameController.THIS!.musicController.Add(singer.Object);
        }
    }

    private static void ChangeSinger(MapData stage, SceneObject? newSinger, bool isOpponentField)
    {
        if (FindSinger(newSinger) is not { } singer)
            return;
        if (isOpponentField)
            stage.opPlayer = singer;
        else
            stage.myPlayer = singer;
        var play = GameController.THIS!;
        play.musicController.Add(singer.Object);
        play.healthBar.UpdateBar();
    }

    private static Character? FindSinger(SceneObject? newSinger)
    {
        if (!newSinger.IsAlive() || GameController.THIS == null)
            return null;
        var singer = newSinger.Get<Character>();
        // A live object without a Character is logged; a null or dead one is passed over silently.
        if (singer == null)
            World.Current.Log.Warning("Change character failed - check again - null");
        return singer;
    }
}
