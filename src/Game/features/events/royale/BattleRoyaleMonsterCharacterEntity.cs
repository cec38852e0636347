/*
 * Lets the base class finish the death first, then gives the player behind the last attacker a
 * random buff, if the map has any.
 */
namespace Torvane;

/// <summary>Its killer gets one of the match's gifts.</summary>
public partial class BattleRoyaleMonsterCharacterEntity : MonsterCharacterEntity
{
    public override void Killed(EntityInfo lastAttacker)
    {
        base.Killed(lastAttacker);
        if (CurrentMapInfo is BattleRoyaleMapInfo map && map.GetRandomBuff() is { } skill)
            FindLastAttackerPlayer(lastAttacker)?.ApplyBuff(skill.DataId, BuffType.SkillBuff, 1, lastAttacker, null);
    }
}
