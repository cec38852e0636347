/*
 * Tells CharacterBuff in which table its dataId is looked up.
 */
namespace Torvane;

public enum BuffType : byte
{
    SkillBuff = 0,
    SkillDebuff = 1,
    PotionBuff = 2,
    GuildSkillBuff = 3,
    StatusEffect = 4,
}
