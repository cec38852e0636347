namespace Torvane;

public partial class GuildSkill : BaseGameData
{
}
