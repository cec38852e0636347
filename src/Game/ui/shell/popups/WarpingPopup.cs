namespace Brevant;

/// <summary>The player's character is on its way to another place.</summary>
public partial class WarpingPopup : BaseDialog;
