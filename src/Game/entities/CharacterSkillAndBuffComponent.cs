/*
 * Adds an attack callback to components owned by a BaseCharacterEntity.
 */
namespace Torvane;

public partial class CharacterSkillAndBuffComponent : BaseGameEntityComponent<BaseCharacterEntity>
{
    public void OnAttacked() => throw new NotImplementedException();
}
