/*
 * Names the states of a skill; Cooldown, being 0, is the default.
 */
namespace Toolkit;

public enum SkillState
{
    Cooldown = 0,
    Idle = 1,
    Using = 2,
    End = 3,
}
