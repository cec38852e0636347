namespace Torvane;

public partial class GuildData : SocialGroupData
{
}
