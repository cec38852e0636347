namespace Torvane;

/// <summary>Knows the creatures that neither a skill nor a pet item summons. The game itself has none.</summary>
public partial interface ICustomSummonManager
{
    BaseMonsterCharacterEntity? GetPrefab(int dataId);

    void UnSummon(CharacterSummon summon);

    void Update(CharacterSummon summon, float deltaTime);
}
