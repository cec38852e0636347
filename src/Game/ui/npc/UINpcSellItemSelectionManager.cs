namespace Torvane;

public partial class UINpcSellItemSelectionManager : UISelectionManager<NpcSellItem, UINpcSellItem, NpcSellItemEvent, UINpcSellItemEvent>;

public partial class NpcSellItemEvent : AuthoredEvent<NpcSellItem>;

public partial class UINpcSellItemEvent : AuthoredEvent<UINpcSellItem>;
