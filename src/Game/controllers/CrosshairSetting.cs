namespace Torvane;

public partial struct CrosshairSetting
{
}
