/*
 * Plays a song to its end, or up to a wanted combo, by feeding scripted hands that make no errors.
 * The constructor picks the hands by the type of the controller, and Sing feeds them once per
 * frame while the play is running. When a tutorial pauses the play, Sing taps the screen instead.
 * CutSong can shorten the chart and the music of a play beforehand.
 */
using System.Numerics;
using Quadrille.Engine;
using Quadrille.Game.Modes.Bounder;
using Quadrille.Game.Modes.Duel;
using Quadrille.Game.Modes.Shooting;
using Quadrille.Game.Modes.SingerTest;
using Quadrille.Tests.Game.Modes.Bounder;
using Quadrille.Tests.Game.Modes.Shooting;

namespace Quadrille.Tests.Game.Play;

/// <summary>Sings without a fault in any mode, with the hands that the mode needs.</summary>
internal sealed class GoodSinger
{
    private readonly GameDriver game;
    private readonly GameController play;
    private readonly ScriptedHand[] hands;

    public GoodSinger(GameDriver game, GameController play)
    {
        (this.game, this.play) = (game, play);
        // A duel needs two hands, one for each side, while a waiting game gets none and only has
        // its tutorial pauses tapped away.
        hands = play switch
        {
            WaitingGameController => [],
            BounderGameController road => [new DraggingHand(game.World, road)],
            ShottingGameController range => [new ScriptedShooter(game.World, range, errors: 0)],
            TwoDuelistGameController => [new ScriptedPlayer(game.World, play, errors: 0), new ScriptedPlayer(game.World, play, errors: 0, isUpper: true)],
            _ => [new ScriptedPlayer(game.World, play, errors: 0)],
        };
    }

    /// <summary>Makes a short song of a long one, chart and all: it is soon sung, and whole.</summary>
    public static void CutSong(GameController play, float seconds = 14)
    {
        var music = play.musicController;
        // The last three seconds stay free of notes: with 14 seconds, a note that starts after 11
        // is dropped.
        music.levelData.boxes.RemoveAll(note => note.start_time > seconds - 3);
        (music.currentSong.endTime, music.totalTimePlay) = (seconds, seconds);
    }

    /// <param name="hits">After so many it is enough.</param>
    public void Sing(int hits = int.MaxValue) => game.RunUntil(
        () =>
        {
            if (play.isPlaying())
                Array.ForEach(hands, hand => hand.Feed(game.FrameSeconds));
            else if (play.gameState == GameState.PAUSE_TUTORIAL)
                Touch(new Vector2(0, -2));
            // With the default the combo can't reach the limit in practice, so the song's end
            // stops the run. The combo is read from the play, not counted here.
            return play.gameState == GameState.PRE_GAME_OVER || play.combo >= hits;
        },
        limit: 120);

    private void Touch(Vector2 place)
    {
        foreach (var phase in new[] { FingerPhase.Began, FingerPhase.Ended })
            game.World.Input.Feed(new Finger(0, phase, play.mainCamera.WorldToScreen(place), game.World.Audio.Now));
    }
}
