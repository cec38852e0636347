using Engine.Net;

namespace Torvane;

public partial class SyncListEquipWeapons : SyncList<EquipWeapons>
{
}
