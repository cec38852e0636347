namespace Torvane;

public partial class CharacterSkillAndBuffComponent : BaseGameEntityComponent<BaseCharacterEntity>
{
}
