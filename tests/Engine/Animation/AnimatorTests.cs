/*
 * Plays clips written as JSON on a small object and checks poses, triggers, events and the
 * handling of broken clips. Make builds the object from a file: an Animator and a Drum, with a
 * child named body. The tests then move time by World.Step or LeadTo and read the transforms, what
 * the Drum heard and the log lines in files. xUnit creates the class anew for each case, so
 * neither world nor log is shared.
 */
using System.Globalization;
using Quadrille.Engine;
using Quadrille.Tests.Engine.Content;

namespace Quadrille.Tests.Engine.Animation;

public sealed class AnimatorTests : IDisposable
{
    private readonly TestContent files = new();

    /// <summary>
    /// Lets content name components of this assembly; without it the type "Drum" in Make's file
    /// would be unknown.
    /// </summary>
    public AnimatorTests() => files.World.Content.Components.Add(typeof(AnimatorTests).Assembly);

    public void Dispose() => files.Dispose();

    [Fact]
    public void ClipsPoseFollowOneAnotherAndIgnoreWhatTheySay()
    {
        files.WritePicture("dancer.png", 8, 8);
        files.Write("dancer.json", """{ "sprites": { "up": { "w": 4, "h": 8 }, "down": { "w": 4, "h": 8 } } }""");
        var dancer = Make("""
            { "name": "Idle", "length": 1, "loop": true, "speed": "IdleSpeed", "tracks": [
                { "target": "body", "field": "y", "keys": [[0, 0], [0.5, 2], [1, 0, "inQuad"]] },
                { "target": "body", "field": "sprite", "keys": [[0, "./dancer#down"], [0.5, "./dancer#up"]] },
                { "target": "body", "field": "color", "keys": [[0, "#FF0000"], [0.5, "#0000FF"]] } ] },
            { "name": "Jump", "length": 0.5, "next": "Land", "ignores": ["Idle"], "tracks": [ { "target": "", "field": "rotation", "keys": [[0, 10], [0.5, 20]] } ] },
            { "name": "Land", "length": 0.5, "tracks": [ { "field": "rotation", "keys": [[0, 30], [0.5, 40]] } ] }
            """, "\"Hop\": \"Jump\"");
        var body = dancer.Object.Find("body")!;
        var look = body.Need<SpriteRenderer>();

        files.World.Step(0.25);
        // Numbers are blended, 0 to 2 half-way gives 1, while sprites and colours hold until their
        // next key.
        Assert.Equal((1f, "dancer#down", new Color(1, 0, 0)), (body.Transform.LocalY, look.Sprite?.Name, look.Color));
        files.World.Step(0.5);
        // The easing belongs to the key that is being approached: half-way to the last key inQuad
        // gives a quarter, so 2 - 2 * 0.25 = 1.5.
        Assert.Equal((1.5f, "dancer#up", new Color(0, 0, 1)), (body.Transform.LocalY, look.Sprite?.Name, look.Color));
        dancer.SetFloat("IdleSpeed", 2);
        // IdleSpeed doubles the step: 0.75 + 0.5 wraps round to 0.25, where y is 1 again.
        files.World.Step(0.25);
        Assert.Equal(1f, body.Transform.LocalY);

        dancer.SetTrigger("Hop");
        // A trigger poses the object at once, without a step.
        Assert.Equal(10, dancer.Transform.LocalAngle);
        // A clip's own name works as a trigger, too, but Jump ignores this one. The step then uses
        // up Jump's 0.5 s and carries the other 0.25 s into Land: half-way from 30 to 40.
        dancer.SetTrigger("Idle");
        files.World.Step(0.75);
        Assert.Equal(("Land", 35f), (dancer.CurrentClip?.Name, dancer.Transform.LocalAngle));
        files.World.Step(5);
        // A clip with neither loop nor successor holds its last pose.
        Assert.Equal(40, dancer.Transform.LocalAngle);
        dancer.SetTrigger("Idle");
        dancer.Play("Jump", 0.5f);
        // The second argument of Play is a share of the length, not seconds: 0.5 of 0.5 s is 0.25
        // s, half-way from 10 to 20.
        Assert.Equal(15, dancer.Transform.LocalAngle);

        // Triggers, clip names and speed names all count as parameters, and case matters.
        Assert.Equal((true, true, true, false), (dancer.HasParameter("Hop"), dancer.HasParameter("Idle"), dancer.HasParameter("IdleSpeed"), dancer.HasParameter("idle")));
        Assert.Equal([("Idle", 1f), ("Jump", 0.5f), ("Land", 0.5f)], dancer.Clips.Select(clip => (clip.Name, clip.Length)));
        Faults.None(files.Lines);
    }

    [Fact]
    public void EventsCallMarkedMethodsByNameAndTypeOnceEachPass()
    {
        // The event at time 1 is listed first but must be called last in its pass. The final three
        // can't be called: Hide isn't marked, Miss doesn't exist and no child is named hat.
        var stage = Make("""
            { "name": "Show", "length": 1, "loop": true, "tracks": [], "events": [
                { "time": 1, "call": "Hit", "value": 0.5 }, { "time": 0, "call": "Hit" }, { "time": 0.2, "call": "Hit", "value": 3 },
                { "time": 0.3, "call": "Hit", "value": "three" }, { "time": 0.4, "call": "Hit", "value": "@body" },
                { "time": 0.5, "call": "Hide", "value": 1 }, { "time": 0.6, "call": "Miss" }, { "time": 0.7, "call": "Hit", "value": "@hat" } ] }
            """);
        var drum = stage.Object.Need<Drum>();

        files.World.Step(0.1);
        Assert.Equal("none", string.Join(' ', drum.Heard));
        files.World.Step(1);
        // From 0.1 to 1.1: the rest of the first pass, then the event at 0 of the next.
        Assert.Equal("none int3 three body float0.5 none", string.Join(' ', drum.Heard));
        drum.Heard.Clear();
        files.World.Step(2);
        Assert.Equal("int3 three body float0.5 none int3 three body float0.5 none", string.Join(' ', drum.Heard));
        // Three passes went over the three bad events, yet each is reported only once.
        Assert.Equal(3, files.Lines.Count);
        Assert.Contains("Hide(1)", files.Lines[0]);
        Assert.Contains("Miss()", files.Lines[1]);
        Assert.Contains("\"@hat\"", files.Lines[2]);
    }

    /// <summary>A loop follows its leader round and round. What isn't one makes all calls, and comes back to the last of them at most.</summary>
    /// <param name="seconds">Of the leader.</param>
    /// <param name="places">Where the clip then is.</param>
    [Theory]
    [InlineData(true, "0.5 0.9 1.3 1.1 5.6 3.2", "0.5 0.9 0.3 0.1 0.6 0.2", 2)]
    [InlineData(false, "0.3 0.1 0.6 0.2 -1 9", "0.3 0.1 0.6 0.4 0.4 1", 1)]
    public void AClipCanBeLedByAnotherClock(bool isLoop, string seconds, string places, int calls)
    {
        var stage = Make($$"""{ "name": "Show", "length": 1, "loop": {{(isLoop ? "true" : "false")}}, "tracks": [], "events": [{ "time": 0.4, "call": "Hit" }] }""");
        // Only the leader may move the clip, so its own clock stands still.
        stage.Speed = 0;
        // Select is lazy: the clip is led only while Join below goes through the values. The calls
        // must therefore be counted afterwards, and a second enumeration would lead the clip
        // again.
        var seen = seconds.Split(' ').Select(second =>
        {
            stage.LeadTo(double.Parse(second, CultureInfo.InvariantCulture));
            return stage.ClipTime.ToString("0.#", CultureInfo.InvariantCulture);
        });
        Assert.Equal(places, string.Join(' ', seen));
        // The loop's leader jumps from 1.1 to 5.6, past the event's moment in five rounds, but two
        // calls in all are right. Without a loop the clip may return from 0.3 to 0.1, but once 0.6
        // has made the call it goes back no further than 0.4.
        Assert.Equal(calls, stage.Object.Need<Drum>().Heard.Count);
    }

    [Fact]
    public void AnObjectThatComesOnAgainBeginsAgainAndAWaitingTriggerComesFirst()
    {
        var animator = Make("""
            { "name": "A", "length": 1, "tracks": [ { "field": "x", "keys": [[0, 1], [1, 2]] } ] },
            { "name": "B", "length": 1, "tracks": [ { "field": "x", "keys": [[0, 3]] } ] }
            """);
        files.World.Step(0.5);
        animator.Enabled = false;
        animator.Enabled = true;
        // Switching only the component off and on keeps the place in the clip; switching the
        // object starts the first clip afresh.
        Assert.Equal(1.5f, animator.Transform.LocalX);
        animator.Object.SetActive(false);
        animator.Object.SetActive(true);
        Assert.Equal(1, animator.Transform.LocalX);

        animator.Object.SetActive(false);
        // A trigger set on an inactive object waits and decides the clip when the object comes on,
        // unless ResetTrigger takes it back first.
        animator.SetTrigger("B");
        animator.Object.SetActive(true);
        Assert.Equal(3, animator.Transform.LocalX);
        animator.Object.SetActive(false);
        animator.SetTrigger("B");
        animator.ResetTrigger("B");
        animator.Object.SetActive(true);
        Assert.Equal(1, animator.Transform.LocalX);

        // Now nothing starts by itself: x would be 1.5 after the step if A were playing. A trigger
        // still starts a clip.
        animator.PlayOnEnable = false;
        animator.Object.SetActive(false);
        animator.Object.SetActive(true);
        files.World.Step(0.5);
        Assert.Equal(1, animator.Transform.LocalX);
        animator.SetTrigger("B");
        Assert.Equal(3, animator.Transform.LocalX);
    }

    /// <summary>Whoever makes a stage must find the place; the animator plays the rest.</summary>
    [Theory]
    [InlineData("""{ "name": "A", "length": 1, "tracks": [ null ] }""")]
    [InlineData("""{ "name": "A", "length": 1, "tracks": null }""")]
    [InlineData("""{ "name": "A", "length": 1, "tracks": [ {} ] }""")]
    [InlineData("""{ "name": "A", "length": 1, "tracks": [ { "field": "x" } ] }""")]
    [InlineData("""{ "name": "A", "length": 1, "tracks": [ { "field": "x", "keys": [] } ] }""")]
    [InlineData("""{ "name": "A", "length": 1, "tracks": [ { "field": "x", "keys": [[0]] } ] }""")]
    [InlineData("""{ "name": "A", "length": 1, "tracks": [ { "field": null, "keys": [[0, 1]] } ] }""")]
    [InlineData("""{ "name": "A", "length": 1, "events": null }""")]
    [InlineData("""{ "name": "A", "length": 1, "events": [ null ] }""")]
    [InlineData("""{ "name": "A", "length": 1, "events": [ { "time": 0, "call": null } ] }""")]
    [InlineData("""{ "name": "A", "length": 1, "next": null }""")]
    [InlineData("""{ "name": "A", "length": 1, "speed": null }""")]
    [InlineData("""{ "name": "A", "length": 1, "ignores": null }""")]
    [InlineData("null")]
    public void WhatIsMissingFromAClipIsNamedWithItsFile(string clip)
    {
        // Loading, playing past the end and triggering must all get by with the broken clip. Only
        // the first log line has to name the file.
        var animator = Make(clip);
        files.World.Step(0.5);
        files.World.Step(2);
        animator.SetTrigger("A");
        Assert.Contains("thing.json", files.Lines[0]);
    }

    /// <summary>
    /// Pastes the clips and triggers into the file as raw JSON, so a test can pass broken ones;
    /// several clips are separated by commas.
    /// </summary>
    private Animator Make(string clips, string triggers = "")
    {
        files.Write("thing.json", $$"""
            { "name": "thing", "components": [ { "type": "Drum" }, { "type": "Animator", "clips": [ {{clips}} ], "triggers": { {{triggers}} } } ],
              "children": [ { "name": "body", "components": [ { "type": "SpriteRenderer" } ] } ] }
            """);
        return files.World.Content.GetTemplate("thing")!.Copy().Need<Animator>();
    }

    /// <summary>
    /// Writes down which overload of Hit an event reached, in the order of the calls.
    /// </summary>
    public sealed class Drum : Component
    {
        public List<string> Heard = [];

        [HookCall]
        public void Hit() => Heard.Add("none");

        [HookCall]
        public void Hit(int value) => Heard.Add($"int{value}");

        /// <summary>
        /// Invariant, so that 0.5 keeps its point where the system writes a comma.
        /// </summary>
        [HookCall]
        public void Hit(float value) => Heard.Add(FormattableString.Invariant($"float{value}"));

        [HookCall]
        public void Hit(string value) => Heard.Add(value);

        [HookCall]
        public void Hit(SceneObject value) => Heard.Add(value.Name);

        /// <summary>
        /// Bears no HookCall, so events must not reach it; its word would show up in Heard if one
        /// did.
        /// </summary>
        public void Hide(int value) => Heard.Add($"unmarked{value}");
    }
}
