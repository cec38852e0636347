namespace Torvane;

public partial class BuildingEntity : DamageableEntity, IBuildingSaveData
{
}
