namespace Torvane;

/// <summary>People all have the same bones, so that finding them by name does what copying their poses each frame would.</summary>
public partial class EquipmentModelBonesSetupByHumanBodyBonesManager : EquipmentModelBonesSetupByBoneNamesManager
{
}
