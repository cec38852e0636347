namespace Torvane;

public partial class HarvestableSpawnArea : GameSpawnArea<HarvestableEntity>
{
}
