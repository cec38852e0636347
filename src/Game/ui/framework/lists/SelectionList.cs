/// <summary>
/// Rows of which one can be chosen, and a detail that shows the chosen record. A list that is filled anew keeps the choice if
/// the record is still there.
/// </summary>
public abstract partial class SelectionList<TData, TUI, TManager> : UIBase
    where TUI : UISelectionEntry<TData>
    where TManager : UISelectionManager, ISelection<TUI>, new()
{
    /// <summary>The detail.</summary>
    public TUI? uiDialog;

    public TUI? uiPrefab;
    public Transform? uiContainer;

    /// <summary>Seen while there is nothing to list.</summary>
    public GameObject? listEmptyObject;

    public UIList CacheList => field ??= Add<UIList>().With(uiPrefab?.GameObject, uiContainer);

    public TManager CacheSelectionManager => (field ??= GetOrAdd<TManager>()).With(SelectionMode);

    /// <summary>For lists that a panel adds to itself because it has several.</summary>
    internal void Use(TUI? dialog, TUI? prefab, Transform? container)
    {
        (uiDialog, uiPrefab, uiContainer) = (dialog, prefab, container);
        ListenToDialog();
    }

    /// <summary>Somebody closed the detail.</summary>
    public virtual void OnDialogHide() => CacheSelectionManager.DeselectSelectedUI();

    public virtual void OnSelect(TUI ui)
    {
        if (!uiDialog.Exists())
            return;
        uiDialog.selectionManager = CacheSelectionManager;
        uiDialog.Subject = ui.Subject;
        Fill(uiDialog, ui.Data, IndexOf(ui));
        uiDialog.Show();
    }

    public virtual void OnDeselect(TUI ui)
    {
        if (uiDialog.Exists())
            uiDialog.HideWithoutTelling(OnDialogHide);
    }

    protected override void OnEnabled()
    {
        CacheSelectionManager.Chosen.AddOnce(OnSelect);
        CacheSelectionManager.GivenUp.AddOnce(OnDeselect);
        ListenToDialog();
    }

    protected override void OnDisabled()
    {
        if (uiDialog.Exists())
            uiDialog.onHide.Remove(OnDialogHide);
        CacheSelectionManager.DeselectSelectedUI();
    }

    private void ListenToDialog()
    {
        if (!uiDialog.Exists())
            return;
        uiDialog.onHide.AddOnce(OnDialogHide);
    }

    protected void ShowRows(IReadOnlyCollection<TData> records)
    {
        var manager = CacheSelectionManager;
        var chosen = manager.SelectedUI is { } selected ? IdOf(selected.Data, manager.IndexOf(selected)) : null;
        manager.DeselectSelectedUI();
        manager.Clear();
        listEmptyObject?.SetActive(records.Count == 0);
        if (records.Count == 0)
        {
            uiDialog?.Hide();
            CacheList.HideAll();
            return;
        }
        CacheList.Generate(records, (index, record, made) =>
        {
            if (made?.Get<TUI>() is not { } row)
                return;
            if (!IsRow(row, record))
            {
                made.SetActive(false);
                return;
            }
            row.Subject = IdOf(record, index);
            Fill(row, record, index);
            row.Show();
            manager.Add(row);
            if (IsChosenAtFirst(index) || chosen is not null && IdOf(record, index) is { } id && id.Equals(chosen))
                row.OnClickSelect();
        });
    }

    protected virtual UISelectionMode SelectionMode => UISelectionMode.SelectSingle;

    /// <summary>By which a record is found again; none if it never is.</summary>
    protected abstract object? IdOf(TData record);

    /// <summary>For records that are known by their place alone.</summary>
    protected virtual object? IdOf(TData record, int index) => IdOf(record);

    /// <summary>For lists that begin with one chosen.</summary>
    protected virtual bool IsChosenAtFirst(int index) => false;

    /// <summary>Off: another row stands for it, too.</summary>
    protected virtual bool IsRow(TUI row, TData record) => true;

    protected virtual void Fill(TUI row, TData record, int index) => row.Data = record;

    protected virtual int IndexOf(TUI row) => -1;
}
