/// <summary>Whom a skill aims at.</summary>
public enum SkillTarget
{
    /// <summary>
    /// Zero, so a BaseSkillMasterData whose targetType was never set holds this value.
    /// </summary>
    non = 0,
    caster = 1,
    alliance = 2,
    opponent = 3,
    all = 4,
    one_opponent = 5,
    all_opponent = 6,
    random_opponent = 7,
    one_alliance = 8,
    all_alliance = 9,
    random_alliance = 10,
    all_random = 11,
}
