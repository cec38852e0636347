namespace Brevant;

/// <summary>Points at one control and blocks all others.</summary>
public partial class UIFocusSystemPanel : BaseDialog
{
    public FocusSystem focusSystem = null!;

    public FocusSystem FocusSystem => focusSystem;
}
