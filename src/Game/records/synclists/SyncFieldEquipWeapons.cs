namespace Torvane;

public partial class SyncFieldEquipWeapons
{
}
