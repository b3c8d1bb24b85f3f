/*
 * Checks how a world changes from one scene to another. The constructor registers two good scenes
 * and two that fail at different moments, and the tests load them by name and step the world,
 * since a loaded scene is shown in a step and not by the call itself. Marker components make the
 * objects of a scene easy to find afterwards.
 */
using Quadrille.Engine;

namespace Quadrille.Tests.Engine.Scenes;

public class SceneTests
{
    private readonly World world = new(new WorldOptions { FaultsThrow = true });

    public SceneTests()
    {
        world.Scenes.Register("One", () => new Named("one"));
        world.Scenes.Register("Two", () => new Named("two"));
        // This one can be made but throws in Build, so it fails in a step; the next one throws
        // while it is made, so its Load has failed on return.
        world.Scenes.Register("Broken", () => new Named(null));
        world.Scenes.Register("Unmade", () => throw new InvalidOperationException("On purpose"));
    }

    [Fact]
    public void AHeldSceneWaitsAndTheLatestAllowedOneWins()
    {
        world.Scenes.Load("One");
        world.Step(0.01);
        var keeper = new SceneObject("kept").Add<Marker>();
        world.Scenes.Keep(keeper.Object);
        var held = world.Scenes.LoadInBackground("Two");
        held.AllowActivation = false;
        world.Step(0.01);
        world.Step(0.01);
        // A held scene stays at 0.9, however many steps pass, and the present one remains active.
        Assert.Equal(0.9f, held.Progress);
        Assert.Equal("One", world.Scenes.ActiveName);

        held.AllowActivation = true;
        world.Step(0.01);
        Assert.True(held.IsDone);
        var found = world.FindAll<Marker>();
        // The object of the first scene is gone and the kept one has survived. It comes after the
        // new scene's object although it was made earlier.
        Assert.Equal(["two", "kept"], found.Select(marker => marker.Object.Name));
    }

    [Fact]
    public void ASceneThatCantBeShownSaysSoAndLeavesThePresentOne()
    {
        var errors = new List<string>();
        world.Log.Written += (_, text) => errors.Add(text);
        world.Scenes.Load("One");
        world.Step(0.01);
        Assert.True(world.Scenes.Load("Nowhere").HasFailed);
        Assert.True(world.Scenes.Load("Unmade").HasFailed);
        var broken = world.Scenes.Load("Broken");
        world.Step(0.01);
        Assert.True(broken.HasFailed);
        Assert.Equal("One", world.Scenes.ActiveName);
        // One line for each failure: the unknown name, the scene that could not be made and the
        // one that broke in Build.
        Assert.Equal(3, errors.Count);
    }

    private sealed class Named(string? name) : Scene
    {
        public override void Build()
        {
            // The object is made before the throw, so that Build fails with its work half done.
            var made = new SceneObject(name ?? "half built").Add<Marker>();
            if (name == null)
                throw new InvalidOperationException($"{made.Object.Name} on purpose");
        }
    }

    private sealed class Marker : Component;
}
