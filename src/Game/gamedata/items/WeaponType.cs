namespace Torvane;

public partial class WeaponType : BaseGameData
{
}
