/*
 * Steps a small world by hand to check two clocks of a song. BPMTick tells beats to listeners that
 * implement ITick, and MusicController hands out the notes of a chart, one per call, as their time
 * comes. Both keep a position that moves on, so the order of the steps and calls in each test is
 * part of what it checks.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Play;

public class SongClockTests
{
    private readonly World world = new(new WorldOptions { FaultsThrow = true });

    [Fact]
    public void ABeatIsToldOnceAndNeverMadeUpFor()
    {
        var clock = new SceneObject("clock").Add<BPMTick>(beats => beats.bpm = 120);
        var listener = new SceneObject("listener").Add<Listener>();
        // The same listener added twice is kept once, and an object without an ITick component is
        // not kept at all, which leaves one entry.
        clock.Add(listener.Object);
        clock.Add(listener.Object);
        clock.Add(new SceneObject("deaf"));
        Assert.Single(clock.listTick);
        // A first frame over three beats tells one; then one for each half second.
        world.Step(1.2);
        Assert.Equal(1, listener.Beats);
        // At 120 beats a minute a beat falls each 0.5 s. The clock now stands at 1.45 s, short of
        // the beat at 1.5 s, which the next step to 1.55 s passes.
        world.Step(0.25);
        Assert.Equal(1, listener.Beats);
        world.Step(0.1);
        Assert.Equal(2, listener.Beats);
        // The beat at 2.0 s falls while the listener is inactive and is lost: once active again it
        // hears only the one at 2.5 s, so the count goes from 2 to 3.
        listener.Object.SetActive(false);
        world.Step(0.5);
        listener.Object.SetActive(true);
        Assert.Equal(2, listener.Beats);
        world.Step(0.5);
        Assert.Equal(3, listener.Beats);
    }

    [Fact]
    public void TheChartIsHandedOutInOrderAndPassedOverByJumps()
    {
        var music = new SceneObject("music").Add<MusicController>(static clock => clock.levelData = clock.Object.Add<LevelData>());
        foreach (var (start, length) in new[] { (1f, 0f), (1f, 0f), (1.2f, 0f), (1.4f, 0f), (3f, 2f), (8f, 0f) })
            music.levelData.boxes.Add(new BoxBaseData { start_time = start, length = length, note_tag = "", mustHitSection = start > 2 });
        music.resetData();
        var notes = music.levelData.boxes;
        Assert.Null(music.GetNextNote(0.9f));
        Assert.Same(notes[0], music.GetNextNote(1));
        Assert.Same(notes[1], music.GetNextNote(1));
        Assert.Null(music.GetNextNote(1));
        // The jump passes over the notes at 1.2 and 1.4 s, the one exactly at its target included.
        // The next note is the one at 3 s, even when asked for at 100 s.
        music.SkipNoteToTime(1.4f);
        Assert.Same(notes[4], music.GetNextNote(100));
        Assert.Same(notes[5], music.GetNoteByTime(3, side: 2));
        Assert.Same(notes[4], music.GetNextNoteSwap(0, side: 1));
        Assert.Null(music.GetNoteByTime(0, side: 3));
        Assert.Equal(5, music.GetMaxNoteByTag("", kind: 0, window: 0.5f));
        // No note carries the tag "none", yet the answer is 2 and not 0.
        Assert.Equal(2, music.GetMaxNoteByTag("none", kind: -1, window: 5));
    }

    private sealed class Listener : Component, ITick
    {
        public int Beats;

        public void Tick(int bpm) => Beats++;
    }
}
