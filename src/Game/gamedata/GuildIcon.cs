namespace Torvane;

public partial class GuildIcon : BaseGameData
{
}
