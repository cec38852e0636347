namespace Torvane;

public partial class Attribute : BaseGameData
{
}
