namespace Brevant;

public partial class ItemDialogBuyPopup : BaseDialog;
