namespace Torvane;

public partial class HarvestableEntity : DamageableEntity
{
}
