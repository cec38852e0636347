using Brevant;

namespace Torvane;

public partial class UICraftingStationEntity : UIBaseGameEntity<CraftStationEntity>;
