namespace Torvane;

public partial class SyncListEquipWeapons
{
}
