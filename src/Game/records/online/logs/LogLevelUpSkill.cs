/*
 * Records a skill's level beside the character's level and skill points.
 */
namespace Torvane;

public partial class LogLevelUpSkill : LogBase
{
    public string? CharId;
    public string? CharName;
    public int DataId;
    public int Level;
    public int CharLevel;
    public int SkillPoint;
}
