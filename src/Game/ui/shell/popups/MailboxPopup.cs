using Torvane;

namespace Brevant;

/// <summary>The letters; what it shows is in its document.</summary>
public partial class MailboxPopup : BaseDialog;
