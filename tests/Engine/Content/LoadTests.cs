/*
 * Checks what loading a scene does to its content: what is needed is decoded before the scene
 * shows, and what no longer is gets released. Scenes are registered under a name, loaded, and
 * brought in by stepping the world. The nested scene takes its needs and its building action from
 * the test.
 */
using System.Runtime.CompilerServices;
using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Content;

public class LoadTests
{
    [Fact]
    public void ASceneShowsOnceItsFilesAndThoseOfItsTemplatesAreDecoded()
    {
        using var files = new TestContent(hasWindow: true);
        files.WritePicture("hero/sheet.png", 300, 300);
        files.WritePicture("sky.png", 300, 300);
        // The scene names only the template, so the sheet must be found through it.
        files.Write("hero/hero.json", """{ "name": "hero", "components": [ { "type": "SpriteRenderer", "sprite": "./sheet" } ] }""");
        files.World.Scenes.Register("Stage", () => new TestScene(["hero/hero", "sky", "gone"], () => { }));

        var load = files.World.Scenes.Load("Stage");
        while (!load.IsDone)
        {
            // Progress stays below 0.9 as long as the load isn't done. Steps must go on, since the
            // load is waited for by stepping.
            Assert.True(load.Progress < 0.9f);
            Thread.Yield();
            files.World.Step(0.01);
        }

        Assert.Equal("\"gone\" is missing from the content.", Assert.Single(files.Lines));
        foreach (var path in new[] { "hero/sheet", "sky" })
        {
            // With the file gone, the right pixels can only come from what was decoded during the
            // load.
            File.Delete(Path.Combine(files.Folder, path + ".png"));
            Assert.Equal([0xFF, 0x80, 0, 0xFF], files.World.Content.GetTexture(path).TakeLevels()[0][..4]);
        }
    }

    [Fact]
    public void WhatOnlyAnEarlierSceneUsedIsLetGo()
    {
        using var files = new TestContent();
        foreach (var name in new[] { "first", "second", "both" })
            files.WritePicture($"{name}.png", 4, 4);
        var world = files.World;
        world.Scenes.Register("First", () => new TestScene(["both"], () => Show(world, "first")));
        world.Scenes.Register("Second", () => new TestScene(["both"], () => Show(world, "second")));

        // The second visit replaces the first scene. The texture named in the needs of both must
        // survive that change as the same object.
        var (first, both) = Visit(world, "First", "first");
        var (second, _) = Visit(world, "Second", "second");
        GC.Collect();

        // Only weak references are left here, so a target that is still there is held by the
        // world.
        Assert.False(first.TryGetTarget(out _));
        Assert.True(second.TryGetTarget(out _));
        Assert.True(both.TryGetTarget(out var kept) && kept == world.Content.GetTexture("both"));
    }

    /// <summary>
    /// The picture is first asked for while building and isn't among the scene's needs, unlike
    /// "both".
    /// </summary>
    private static void Show(World world, string picture) =>
        new SceneObject("picture").Add<SpriteRenderer>(look => look.Sprite = world.Content.GetSprite(picture));

    // In a method of its own, so that no local variable keeps a texture alive.
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static (WeakReference<Texture> Own, WeakReference<Texture> Both) Visit(World world, string scene, string picture)
    {
        world.Scenes.Load(scene);
        // Without a window one step is enough to make the loaded scene the active one.
        world.Step(0.01);
        Assert.Equal(scene, world.Scenes.ActiveName);
        return (new(world.Content.GetTexture(picture)), new(world.Content.GetTexture("both")));
    }

    private sealed class TestScene(string[] needs, Action build) : Scene
    {
        public override IEnumerable<string> Needs => needs;

        public override void Build() => build();
    }
}
