using Engine.Net;

namespace Torvane;

public partial class SyncFieldEquipWeapons : SyncField<EquipWeapons>
{
    // Its hands are changed in place.
    protected override bool IsValueChanged(EquipWeapons newValue) => true;
}
