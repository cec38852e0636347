namespace Torvane;

public partial class UIVendingItemSelectionManager : UISelectionManager<VendingItem, UIVendingItem>;
