namespace Torvane;

public partial class ArmorType : BaseGameData
{
}
