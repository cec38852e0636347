namespace Torvane;

public abstract partial class BaseNpcDialog
{
    /// <summary>Fills the window with what belongs to this dialog.</summary>
    public abstract void RenderUI(UINpcDialog uiNpcDialog);

    public abstract void UnrenderUI(UINpcDialog uiNpcDialog);
}
