namespace Torvane;

public partial class AmmoType : BaseGameData
{
}
