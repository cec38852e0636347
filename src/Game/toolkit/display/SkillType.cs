/*
 * Splits skills in two; Passive is zero and so the default.
 */
namespace QEL;

public enum SkillType
{
    Passive = 0,
    Active = 1,
}
