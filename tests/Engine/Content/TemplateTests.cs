/*
 * Turns JSON templates into scene objects and checks the resulting trees, fields and log lines.
 * Each test writes its files, asks the content for a template and copies it; the assertions mostly
 * look at the copy. The nested component types exist to be filled: their fields cover the kinds of
 * values JSON can give, and their methods are the targets of hooks. In the tests of valid
 * templates the log must stay empty, because a wrong field is logged and left out.
 */
using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Content;

public sealed class TemplateTests : IDisposable
{
    private readonly TestContent files = new();

    /// <summary>
    /// JSON names components by type, so Gadget and Lid must be registered before a template that
    /// uses them is read.
    /// </summary>
    public TemplateTests() => files.World.Content.Components.Add(typeof(TemplateTests).Assembly);

    public void Dispose() => files.Dispose();

    [Fact]
    public void ATemplateBecomesATreeWithAllKindsOfFields()
    {
        files.WritePicture("things/crate/sheet.png", 10, 10);
        files.Write("things/crate/sheet.json", """{ "sprites": { "lid": { "x": 0, "y": 0, "w": 4, "h": 4 } } }""");
        // The text also has a comment and a trailing comma, which the reader must accept. First
        // letters differ in case from the C# names, as in "count" for Count.
        files.Write("things/crate/crate.json", """
            {
              "name": "crate", "position": [1, 2], "scale": [2, -2], "rotation": 30, "tag": "heavy",
              "components": [ { "type": "Gadget",
                "count": 3, "Weight": 1.5, "title": "oak", "tint": "#FF0000", "corner": [4, 5], "mode": "outside",
                "pictures": ["./sheet#lid", "things/crate/sheet"], "lid": "@lid", "lidLook": "@lid", "self": "@",
                "spare": "./nail", "parts": [ { "label": "a", "size": 2 }, { "label": "b" } ], "maybe": 7,
                "opened": ["@lid.Open", { "call": "@lid.Open", "value": 4 }, { "call": "@lid.Hang", "value": "@lid" }] } ],
              "children": [ { "name": "lid", "active": false, // stays shut
                "components": [ { "type": "SpriteRenderer", "sprite": "./sheet#lid", "order": 4 }, { "type": "Lid" } ] } ],
            }
            """);
        files.Write("things/crate/nail.json", """{ "name": "nail" }""");

        var template = files.World.Content.GetTemplate("things/crate/crate")!;
        // The template itself is inactive; its copy is active. Asking again returns the same
        // template, so a change to it would show in later copies.
        Assert.False(template.IsActive);
        Assert.Same(template, files.World.Content.GetTemplate("things/crate/crate"));
        var crate = template.Copy();

        Faults.None(files.Lines);
        Assert.Equal((true, "heavy", 30f), (crate.IsActive, crate.Tag, crate.Transform.LocalAngle));
        // The numbers left out are filled with z = 0 for a position and z = 1 for a scale.
        Assert.Equal((new Vector3(1, 2, 0), new Vector3(2, -2, 1)), (crate.Transform.LocalPosition, crate.Transform.LocalScale));
        var gadget = crate.Need<Gadget>();
        var lid = crate.Children[0];
        Assert.Equal((3, 1.5f, "oak", new Color(1, 0, 0), new Vector2(4, 5), MaskMode.Outside, 7),
            (gadget.Count, gadget.Weight, gadget.Title, gadget.Tint, gadget.Corner, gadget.Mode, gadget.Maybe));
        // "./" stands for the folder of the template, so the name comes out as a full path.
        Assert.Equal(["things/crate/sheet#lid", "things/crate/sheet"], gadget.Pictures.Select(picture => picture.Name));
        Assert.Equal((lid, lid.Need<SpriteRenderer>(), crate, "nail"), (gadget.Lid, gadget.LidLook, gadget.Self, gadget.Spare?.Name));
        Assert.Equal([("a", 2), ("b", 1)], gadget.Parts.Select(part => (part.Label, part.Size)));
        // The three hooks run in turn: Open() adds 1, Open(4) adds 4, which makes 5, and Hang
        // stores the lid. They reach it although it is inactive.
        gadget.Opened.Invoke();
        Assert.Same(lid, lid.Need<Lid>().Hook);
        Assert.Equal((5, 4, false), (lid.Need<Lid>().Opened, lid.Need<SpriteRenderer>().Order, lid.IsActive));
    }

    [Fact]
    public void ATemplateCanBeLaidOverAnother()
    {
        files.Write("base.json", """
            { "name": "base", "tag": "old", "components": [ { "type": "Gadget", "count": 1, "title": "kept", "lid": "@lid" } ],
              "children": [ { "name": "lid", "position": [1, 0] }, { "name": "foot" } ] }
            """);
        // Components are matched by type and order: the first Gadget changes the one of the base,
        // the second has no partner and is added. Children are matched by name, so "lid" is
        // changed and "hat" is new.
        files.Write("rich.json", """
            { "name": "rich", "template": "base", "components": [ { "type": "Gadget", "count": 2 }, { "type": "Gadget", "count": 3 } ],
              "children": [ { "name": "lid", "rotation": 5 }, { "name": "hat", "template": "./base", "tag": "new" } ] }
            """);

        var rich = files.World.Content.GetTemplate("rich")!.Copy();

        Faults.None(files.Lines);
        Assert.Equal(("rich", "old"), (rich.Name, rich.Tag));
        // The children of the base keep their places, and new ones follow.
        Assert.Equal(["lid", "foot", "hat"], rich.Children.Select(child => child.Name));
        // The position comes from the base and the rotation from the upper template; neither
        // erases the other.
        Assert.Equal((1, 5), (rich.Children[0].Transform.LocalX, rich.Children[0].Transform.LocalAngle));
        Assert.Equal([(2, "kept"), (3, "")], rich.Components.Cast<Gadget>().Select(gadget => (gadget.Count, gadget.Title)));
        Assert.Same(rich.Children[0], rich.Need<Gadget>().Lid);
        Assert.Equal(("new", "kept"), (rich.Find("hat")!.Tag, rich.Find("hat")!.Need<Gadget>().Title));
    }

    [Fact]
    public void AnObjectWithARectangleIsAWidgetAndSoAreItsChildren()
    {
        files.Write("bar.json", """
            { "name": "bar", "rect": { "anchorMin": [0, 1], "anchorMax": [1, 1], "sizeDelta": [-20, 40] },
              "components": [ { "type": "Image", "color": "#FF0000" } ], "children": [ { "name": "fill" } ] }
            """);
        var canvas = Canvas.Make("canvas");

        var bar = files.World.Content.GetTemplate("bar")!.Copy(canvas);

        Faults.None(files.Lines);
        // The anchors span the canvas from left to right, so -20 is added to its width. Both lie
        // at the same height, so 40 is the whole height.
        Assert.Equal((canvas.Rect.Size.X - 20, 40f), (bar.Rect.Size.X, bar.Rect.Size.Y));
        // The child has no "rect" of its own and gets one from being inside a widget.
        Assert.NotNull(bar.Children[0].Rect);
    }

    [Fact]
    public void WhatIsWrongIsNamedAndLeftOutAndTheRestStands()
    {
        files.Write("odd.json", """
            { "name": "odd", "sclae": 2, "components": [
                { "type": "Gadget", "count": "three", "colour": 1, "mode": "sideways", "lid": "@hat", "lidLook": "@arm", "weight": 2, "opened": "@arm.Burst" },
                { "type": "Gagdet" } ],
              "children": [ { "name": "arm", "position": [1] }, { "name": "leg", "template": "nowhere" } ] }
            """);
        files.Write("loop.json", """{ "name": "loop", "children": [ { "name": "again", "template": "loop" } ] }""");
        files.Write("torn.json", "{ \"name\": \"torn\",\n \"children\": [ }");

        var odd = files.World.Content.GetTemplate("odd")!.Copy();

        // A good value is kept although others of the same component fail, and a refused one
        // leaves the field at its default.
        Assert.Equal((2, 0), (odd.Need<Gadget>().Weight, odd.Need<Gadget>().Count));
        // "leg" stands even though its template is missing.
        Assert.Equal(["arm", "leg"], odd.Children.Select(child => child.Name));
        // The order is part of the check: faults of objects throughout the tree come first, then
        // those of component fields. References with "@" can only be resolved once the tree
        // stands.
        string[] expected =
        [
            "odd.sclae: an object has no such field",
            "odd: there is no component Gagdet",
            "odd/arm.position: can't be [1]",
            "\"nowhere\" is missing from the content.",
            "odd/leg.template: there is no template \"nowhere\"",
            "odd, Gadget.count: can't be \"three\"",
            "odd, Gadget.colour: there is no such field",
            "odd, Gadget.mode: \"sideways\" is none of None, Inside, Outside, Writes",
            "odd, Gadget.lid: there is no object \"@hat\"",
            "odd, Gadget.lidLook: \"@arm\" has no SpriteRenderer",
            "odd, Gadget.opened: no component of \"@arm\" offers Burst()",
        ];
        Assert.Equal(expected, files.Lines.Select(line => line.Replace("odd.json: ", "")));

        files.Lines.Clear();
        Assert.Null(files.World.Content.GetTemplate("torn"));
        // The second request is answered without reading a new fault into the log, so a single
        // line remains.
        Assert.Null(files.World.Content.GetTemplate("torn"));
        // The JSON reader counts lines from 0, so this is the second line of the text.
        Assert.Contains("LineNumber: 1", Assert.Single(files.Lines));
        files.Write("list.json", "[]");
        // Valid JSON isn't enough; a template must be an object.
        Assert.Null(files.World.Content.GetTemplate("list"));
        // A template that contains itself must not unfold forever. The child is kept.
        Assert.Equal("again", files.World.Content.GetTemplate("loop")!.Children[0].Name);
    }

    /// <summary>
    /// The names are those used in the JSON above, so renaming a member breaks the templates. The
    /// initial values count too: they remain where a template says nothing.
    /// </summary>
    public sealed class Gadget : Component
    {
        public int Count;
        public string Title = "";
        public Color Tint;
        public Vector2 Corner;
        public MaskMode Mode;
        public Sprite[] Pictures = [];
        public SceneObject? Lid;
        public SpriteRenderer? LidLook;
        public SceneObject? Self;
        public SceneObject? Spare;
        public List<Part> Parts = [];
        public int? Maybe;
        public SceneEvent Opened = new();

        /// <summary>
        /// A property among fields, to show that both can be set.
        /// </summary>
        public float Weight { get; set; }
    }

    /// <summary>
    /// No component but a plain class, made from each JSON object in the "parts" list.
    /// </summary>
    public sealed class Part
    {
        public string Label = "";
        /// <summary>
        /// Part "b" gives no size and must keep this 1.
        /// </summary>
        public int Size = 1;
    }

    public sealed class Lid : Component
    {
        public int Opened;
        public SceneObject? Hook;

        /// <summary>
        /// Taken by a hook that names no value.
        /// </summary>
        [HookCall]
        public void Open() => Opened++;

        /// <summary>
        /// Has the same name as the method above; a hook with a number is led here.
        /// </summary>
        [HookCall]
        public void Open(int times) => Opened += times;

        [HookCall]
        public void Hang(SceneObject hook) => Hook = hook;
    }
}
