using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Bounder;

/// <summary>Lanterns along the road, a pair for each beat of the song. A pair flares up as the ball passes.</summary>
public sealed class LanternRow : Component
{
    private const float FromMiddle = 7.4f;
    private const float Sight = 50;
    private const float Behind = 10;
    private const float FlareSeconds = 0.35f;

    /// <summary>Seconds for which the song may go on.</summary>
    private const float AfterLastNote = 60;

    private readonly List<float> beats = [];
    private int first;

    public BounderGameManager manager = null!;
    public SceneObject[] lanterns = [];

    /// <summary>The light of each lantern.</summary>
    public SpriteRenderer[] lights = [];

    /// <summary>Finds the beats of a song, whose tempo may change with any note.</summary>
    public void SetBeats(LevelData chart)
    {
        beats.Clear();
        first = 0;
        var bpm = chart.bpm;
        var note = 0;
        var end = chart.boxes[^1].start_time + AfterLastNote;
        for (var beat = 0f; bpm > 0 && beat < end; beat += 60f / bpm)
        {
            beats.Add(beat);
            for (; note < chart.boxes.Count && chart.boxes[note].start_time <= beat; note++)
            {
                if (chart.boxes[note].bpm > 0)
                    bpm = chart.boxes[note].bpm;
            }
        }
    }

    protected override void OnLateStep()
    {
        if (manager.Road is not { } road)
            return;
        var ball = manager.view.Eye.Z + RoadArt.EyeBehind;
        while (first > 0 && Way(first - 1) > ball - Behind)
            first--;
        while (first < beats.Count && Way(first) < ball - Behind)
            first++;
        for (var i = 0; i < lanterns.Length; i++)
        {
            var beat = first + i / 2;
            var isSeen = beat < beats.Count && Way(beat) < ball + Sight;
            lanterns[i].SetActive(isSeen);
            if (!isSeen)
                continue;
            var z = Way(beat);
            lanterns[i].Transform.LocalPosition = new Vector3(i % 2 == 0 ? -FromMiddle : FromMiddle, HopRoad.GroundHeight, z);
            var since = (ball - z) / road.WayAt(1);
            var flare = since is >= 0 and < FlareSeconds ? 1 - since / FlareSeconds : 0;
            lights[i].Alpha = 0.35f + 0.65f * flare;
            lights[i].Transform.UniformScale = 2.2f + 1.6f * flare;
        }

        float Way(int beat) => road.WayAt(beats[beat] + road.Delay);
    }
}
