using Engine.Net;

namespace Torvane;

public partial class SyncListCraftingQueueItem : SyncList<CraftingQueueItem>
{
}
