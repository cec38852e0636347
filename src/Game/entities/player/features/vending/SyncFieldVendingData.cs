using Engine.Net;

namespace Torvane;

public partial class SyncFieldVendingData() : SyncField<VendingData>(new VendingData(false, ""));
