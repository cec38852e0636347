namespace Torvane;

public partial class UIItemCraftSelectionManager : UISelectionManager<BaseItemCraft?, UIItemCraft>;
