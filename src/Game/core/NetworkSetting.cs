namespace Torvane;

public partial class NetworkSetting : Definition
{
}
