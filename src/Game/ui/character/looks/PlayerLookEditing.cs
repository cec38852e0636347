using Engine.Net;

namespace Torvane;

/// <summary>What a player may show of himself; the rest stands behind it. The server keeps the choice.</summary>
public abstract partial class PlayerLookEditing<T, TUI, TManager> : UIBase
    where T : BaseGameData
    where TUI : PlayerLook<T>
    where TManager : UISelectionManager, ISelection<TUI>, new()
{
    public GameObject? listEmptyObject;
    public TUI? uiPrefab;
    public Transform? uiContainer;

    protected readonly List<int> availableIds = [];
    protected readonly List<T> list = [];
    private UIList? rows;

    protected TManager Manager
    {
        get
        {
            field ??= GetOrAdd<TManager>();
            field.selectionMode = UISelectionMode.SelectSingle;
            return field;
        }
    }

    protected abstract Dictionary<int, T> All { get; }

    protected abstract int ChosenId { get; }

    protected abstract TUI?[] Previews { get; }

    protected abstract bool IsSentAtOnce { get; }

    public void UpdateData() => UpdateData(Manager.SelectedUI?.Data?.DataId ?? 0);

    public virtual void UpdateData(int selectedDataId)
    {
        Manager.DeselectSelectedUI();
        Manager.Clear();
        if (rows is null)
        {
            rows = Add<UIList>();
            (rows.uiPrefab, rows.uiContainer) = (uiPrefab?.GameObject, uiContainer);
        }
        listEmptyObject?.SetActive(list.Count == 0);
        rows.Generate(list, (_, item, made) =>
        {
            if (made?.Get<TUI>() is not { } row)
                return;
            var isAvailable = availableIds.Contains(item.DataId);
            row.Data = item;
            row.SetIsLocked(isAvailable);
            row.Show();
            Manager.Add(row);
            if (selectedDataId == 0 && isAvailable)
                selectedDataId = item.DataId;
            if (selectedDataId == item.DataId)
                row.OnClickSelect();
        });
    }

    public virtual void OnSelect(TUI ui)
    {
        foreach (var preview in Previews)
        {
            if (preview.Exists())
                preview.Data = Manager.SelectedUI?.Data;
        }
        if (IsSentAtOnce && Manager.SelectedUI is { } selected && selected.Data?.DataId != ChosenId)
            Send();
    }

    protected void Take(ResponseCode code, int[] ids)
    {
        if (code != ResponseCode.Success || !this.Exists())
            return;
        availableIds.Clear();
        availableIds.AddRange(ids);
        list.Clear();
        list.AddRange(All.Values.OrderBy(item => !availableIds.Contains(item.DataId)));
        UpdateData(ChosenId);
    }

    protected abstract void Load();

    protected abstract void Send();

    protected int? SelectedId => Manager.SelectedUI?.Data?.DataId;

    protected override void OnEnabled()
    {
        Manager.Settled.Remove(OnSelect);
        Manager.Settled.Add(OnSelect);
        Load();
    }
}
