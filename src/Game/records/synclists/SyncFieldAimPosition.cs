using Engine.Net;

namespace Torvane;

public partial class SyncFieldAimPosition : SyncField<AimPosition>;
