namespace Torvane;

public partial class ItemDropSpawnArea : GameSpawnArea<ItemDropEntity>
{
}
