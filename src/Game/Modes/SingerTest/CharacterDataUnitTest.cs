/*
 * Checks each singer in listCharacters once, when the component starts, and writes what is missing
 * to the log; it changes nothing and stops no play.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Modes.SingerTest;

/// <summary>Says in the log what a singer lacks that every play needs.</summary>
public sealed class CharacterDataUnitTest : Component
{
    public List<SceneObject> listCharacters = [];

    public static void CheckCharacter(SceneObject singer)
    {
        var log = singer.World.Log;
        log.Info("START Checking character " + singer.Name);
        if (singer.Get<Character>() is not { } character)
        {
            // Without a Character there are no fields to look at, so this singer's check ends
            // here; CheckAllCharacters still goes on to the next.
            log.Error(singer.Name + " :: lacks class Character");
            return;
        }
        foreach (var (name, isThere) in (ReadOnlySpan<(string, bool)>)
            [("idleClip", character.idleClip != null), ("iconDie", character.iconDie != null), ("icon", character.icon != null), ("animator", character.animator != null)])
        {
            if (!isThere)
                log.Error($"{singer.Name} :: Character lacks {name}");
        }
    }

    public void CheckAllCharacters() => listCharacters.ForEach(CheckCharacter);

    protected override void OnStart() => CheckAllCharacters();
}
