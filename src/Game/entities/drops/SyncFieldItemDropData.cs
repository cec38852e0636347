using Engine.Net;

namespace Torvane;

public partial class SyncFieldItemDropData : SyncField<ItemDropData>;
