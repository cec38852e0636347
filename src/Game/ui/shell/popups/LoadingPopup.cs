namespace Brevant;

/// <summary>Something is being waited for.</summary>
public partial class LoadingPopup : BaseDialog;
