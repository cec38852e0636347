namespace Torvane;

public abstract partial class BaseEquipmentModelBonesSetupManager : Definition
{
}
