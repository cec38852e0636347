/*
 * Chooses what hit effects are taken from: nothing, the damage element or the skill.
 */
namespace Torvane;

public enum HitEffectsSourceType : byte
{
    None = 0,
    DamageElement = 1,
    Skill = 2,
}
