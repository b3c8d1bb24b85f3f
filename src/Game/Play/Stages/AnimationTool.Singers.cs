using Quadrille.Engine;

namespace Quadrille.Game.Play.Stages;

/// <summary>Who sings, and what the notes and lanes are.</summary>
public partial class AnimationTool
{
    [HookCall]
    public void ChangeMyPlayerInMap(SceneObject? singer) => Stage?.ChangeMyPlayerInMap(singer);

    /// <param name="path">Names from the stage down to the singer.</param>
    [HookCall]
    public void ChangeMyPlayerInMap(string path) => ChangeMyPlayerInMap(FindOnStage(path));

    [HookCall]
    public void ChangeOpPlayerInMap(SceneObject? singer) => Stage?.ChangeOpPlayerInMap(singer);

    /// <inheritdoc cref="ChangeMyPlayerInMap(string)"/>
    [HookCall]
    public void ChangeOpPlayerInMap(string path) => ChangeOpPlayerInMap(FindOnStage(path));

    [HookCall]
    public void ChangeGirlFriendInMap(SceneObject? singer) => Stage?.ChangeGirlfriendInMap(singer);

    [HookCall]
    public void ChangeMyPlayer(AnimatorController clips) => Player?.ChangeAnimationController(clips);

    [HookCall]
    public void ChangeOpponentPlayer(AnimatorController clips) => Opponent?.ChangeAnimationController(clips);

    [HookCall]
    public void ChangeGirlfriendPlayer(AnimatorController clips) => Stage?.girlFriendPlayer.OrNone()?.ChangeAnimationController(clips);

    /// <summary>Adds rules for the notes that are still to come.</summary>
    [HookCall]
    public void MappingNote(NoteMappingData rules) => Stage?.noteMappingData?.Merge(rules);

    /// <summary>Puts other lane markers in the place of the present ones.</summary>
    [HookCall]
    public void ChangeTapArea(SceneObject template)
    {
        if (!StageCheck.HasLaneMarkers(template))
            Complain($"\"{template.Name}\" has no marker for each lane.");
        else
            Play?.ChangeTapArea(template);
    }

    private SceneObject? FindOnStage(string path)
    {
        var found = Stage?.Object.Find(path);
        if (found == null && Stage != null)
            Complain($"there is nobody at \"{path}\".");
        return found;
    }
}
