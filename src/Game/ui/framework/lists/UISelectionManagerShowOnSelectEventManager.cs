/// <summary>Shows the chosen entry's record in a detail; closing the detail gives up the choice.</summary>
public partial class UISelectionManagerShowOnSelectEventManager<TData, TUI> where TUI : UISelectionEntry<TData>
{
    private UISelectionManager<TData, TUI>? _selectionManager;
    private TUI? _showingUI;

    public void OnEnable(UISelectionManager<TData, TUI>? selectionManager, TUI? showingUI)
    {
        _selectionManager = selectionManager;
        _showingUI = showingUI;
        if (selectionManager.Exists())
        {
            selectionManager.eventOnSelect.AddOnce(OnSelect);
            selectionManager.eventOnDeselect.AddOnce(OnDeselect);
        }
        if (showingUI.Exists())
            showingUI.onHide.Add(OnHide);
    }

    public void OnDisable()
    {
        // The detail's listener goes first, but those on the manager stay, so giving up the choice
        // still reaches OnDeselect and hides the detail.
        if (_showingUI.Exists())
            _showingUI.onHide.Remove(OnHide);
        if (_selectionManager.Exists())
            _selectionManager.DeselectSelectedUI();
    }

    public void OnSelect(TUI ui)
    {
        if (!_showingUI.Exists())
            return;
        // The detail gets the same manager as the rows, so that OnClickSelect works on it, too.
        _showingUI.selectionManager = _selectionManager;
        _showingUI.ShowData(ui.Data);
    }

    public void OnDeselect(TUI ui)
    {
        // OnHide is left out because the manager still holds its choice during this event, and
        // OnHide would deselect it again.
        if (_showingUI.Exists())
            _showingUI.HideWithoutTelling(OnHide);
    }

    public void OnHide()
    {
        // With nothing chosen this does nothing; otherwise it comes back through OnDeselect.
        if (_selectionManager.Exists())
            _selectionManager.DeselectSelectedUI();
    }
}
