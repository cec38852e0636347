namespace Brevant;

public partial class DismantleItemPopup : BaseDialog;
