/*
 * A monster with an entry point that takes attacker and damage.
 */
namespace Torvane;

public partial class MonsterCharacterEntity : BaseMonsterCharacterEntity
{
    public void RecordRecivingDamage(IGameEntity attacker, int damage) => throw new NotImplementedException();
}
