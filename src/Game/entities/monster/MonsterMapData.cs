/*
 * Ties a spawned monster to its group's index and the place it gives back.
 */
namespace Torvane;

public readonly record struct MonsterMapData(int GroupId, Vector3 Position, BaseMonsterCharacterEntity Entity);
