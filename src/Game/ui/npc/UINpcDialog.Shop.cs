using Engine.Widgets;

namespace Torvane;

// The merchant's list, and the thing that the player looks at.
public partial class UINpcDialog
{
    public UINpcSellItem? uiSellItemDialog;
    public UINpcSellItem? uiSellItemPrefab;
    public Transform? uiSellItemContainer;
    public GameObject? uiSellItemRoot;

    public UIList CacheSellItemList => field ??= Add<UIList>().With(uiSellItemPrefab?.GameObject, uiSellItemContainer);

    // Else a double click would take the button for buying away, and the next one would go to the ground behind it.
    public UINpcSellItemSelectionManager CacheSellItemSelectionManager =>
        (field ??= GetOrAdd<UINpcSellItemSelectionManager>()).With(UISelectionMode.KeepSelected);

    [DevExtMethods("Show")]
    protected void Show_Builtin()
    {
        var selection = CacheSellItemSelectionManager;
        selection.eventOnSelected.AddOnce(OnSelectSellItem);
        selection.eventOnDeselected.AddOnce(OnDeselectSellItem);
        uiSellItemDialog?.onHide.AddOnce(OnSellItemDialogHide);
    }

    [DevExtMethods("Hide")]
    protected void Hide_Builtin()
    {
        uiSellItemDialog?.onHide.Remove(OnSellItemDialogHide);
        CacheSellItemSelectionManager.DeselectSelectedUI();
    }

    protected void OnSelectSellItem(UINpcSellItem ui)
    {
        if (uiSellItemDialog is null)
            return;
        uiSellItemDialog.selectionManager = CacheSellItemSelectionManager;
        uiSellItemDialog.Setup(ui.Data, ui.indexOfData);
        uiSellItemDialog.Show();
        LayoutQueue.Run(); // the list has less room now
        ui.GameObject.GetInParent<ScrollView>()?.Show((RectTransform)ui.Transform);
    }

    protected void OnDeselectSellItem(UINpcSellItem ui) => uiSellItemDialog?.HideWithoutTelling(OnSellItemDialogHide);

    protected void OnSellItemDialogHide() => CacheSellItemSelectionManager.DeselectSelectedUI();
}
