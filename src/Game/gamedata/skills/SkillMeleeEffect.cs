namespace Torvane;

public partial class SkillMeleeEffect : BaseCustomDamageInfo
{
}
