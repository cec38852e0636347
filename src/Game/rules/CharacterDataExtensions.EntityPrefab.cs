/*
 * Finds the entity for a character by its EntityId. An unknown id is logged as a warning and gives
 * null, which callers must handle.
 */
namespace Torvane;

public static partial class CharacterDataExtensions
{
    /// <summary>What the character is made from when it enters a world.</summary>
    public static BaseCharacterEntity? GetEntityPrefab(this ICharacterData character)
    {
        // Players are searched first, so they win if an id is in both tables.
        if (GameInstance.PlayerCharacterEntities.TryGetValue(character.EntityId, out var player))
            return player;
        if (GameInstance.MonsterCharacterEntities.TryGetValue(character.EntityId, out var monster))
            return monster;
        Log.Warning($"[GetEntityPrefab] Cannot find character entity with id: {character.EntityId}");
        return null;
    }
}
