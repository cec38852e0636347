namespace Torvane;

public partial class SocialGroupData
{
}
