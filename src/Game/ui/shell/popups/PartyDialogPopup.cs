namespace Brevant;

/// <summary>The party; what it shows is in its document.</summary>
public partial class PartyDialogPopup : BaseDialog;
