using Torvane;

namespace Brevant;

/// <summary>A place for the items that dialogs tell about, one for each use.</summary>
public partial class ItemDialogPanel : BaseDialog
{
    public UICharacterItem? itemDealing;
    public UICharacterItem? itemDealing2;
    public UICharacterItem? itemNpc;
    public UICharacterItem? itemNpc2;
    public UICharacterItem? itemDialog;
    public UICharacterItem? itemComparing;
    public UICharacterItem? itemComparing2;
    public UICharacterItem? itemTrade;
}
