namespace Torvane;

public partial class SocialSystemSetting : Definition
{
}
