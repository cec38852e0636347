namespace Torvane;

/// <summary>What a monster does by itself.</summary>
public abstract partial class BaseMonsterActivityComponent : BaseGameEntityComponent<BaseMonsterCharacterEntity>
{
    public MonsterCharacter CharacterDatabase => Entity.CharacterDatabase;
}
