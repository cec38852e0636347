/*
 * Lets a player choose one of his looks. OnEnabled calls Load to ask for the available ids; Take
 * receives them, fills the list and rebuilds the rows around the wanted id. A selection is
 * previewed and, if IsSentAtOnce, goes out through Send. Subclasses make the requests and must
 * pass the answers to Take and TakeAnswer.
 */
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

    protected readonly List<T> list = [];

    // What the server was asked for last, which it may not have told back yet.
    private int? asked;

    private UIList Rows => field ??= Add<UIList>().With(uiPrefab?.GameObject, uiContainer);

    protected TManager Manager => (field ??= GetOrAdd<TManager>()).With(UISelectionMode.SelectSingle);

    protected abstract Dictionary<int, T> All { get; }

    protected abstract int ChosenId { get; }

    protected abstract List<int> AvailableIds { get; }

    protected abstract bool IsSentAtOnce { get; }

    /// <summary>
    /// Keeps the present selection; with none, 0 lets the first available row be chosen.
    /// </summary>
    public void UpdateData() => UpdateData(Manager.SelectedUI?.Data?.DataId ?? 0);

    public virtual void UpdateData(int selectedDataId)
    {
        Manager.DeselectSelectedUI();
        Manager.Clear();
        listEmptyObject?.SetActive(list.Count == 0);
        Rows.Generate(list, (_, item, made) =>
        {
            if (made?.Get<TUI>() is not { } row)
                return;
            var isAvailable = AvailableIds.Contains(item.DataId);
            row.Data = item;
            row.SetIsLocked(isAvailable);
            row.Show();
            Manager.Add(row);
            // Changes the captured parameter, so with 0 only the first available row is picked and
            // later ones no longer match.
            if (selectedDataId == 0 && isAvailable)
                selectedDataId = item.DataId;
            if (selectedDataId == item.DataId)
                row.OnClickSelect();
        });
    }

    public virtual void OnSelect(TUI ui)
    {
        Preview();
        // Rebuilding also selects the wanted row. The comparison keeps that from being sent to the
        // server again.
        if (IsSentAtOnce && Manager.SelectedUI is { } selected && selected.Data?.DataId != WantedId)
            Send();
    }

    protected void ShowSelectedIn(TUI?[] previews)
    {
        foreach (var preview in previews)
        {
            if (preview.Exists())
                preview.Data = Manager.SelectedUI?.Data;
        }
    }

    protected void Take(ResponseCode code, UITextKeys message, int[] ids)
    {
        // The answer may come after this component is gone.
        if (GameNetworkingReponseUtils.ShowUnhandledResponseMessageDialog(code, message) || !this.Exists())
            return;
        AvailableIds.Clear();
        AvailableIds.AddRange(ids);
        list.Clear();
        // False sorts before true, so available looks come first. The sort is stable and keeps the
        // order of All within both groups, but needs AvailableIds filled beforehand.
        list.AddRange(All.Values.OrderBy(item => !AvailableIds.Contains(item.DataId)));
        UpdateData(WantedId);
    }

    protected abstract void Preview();

    protected abstract void Load();

    protected abstract void Send();

    /// <summary>Which one to ask the server for.</summary>
    protected int? Ask() => asked = Manager.SelectedUI?.Data?.DataId;

    protected void TakeAnswer(ResponseCode code, UITextKeys message)
    {
        // After a refusal ChosenId counts again; otherwise the asked id stays the wanted one.
        if (GameNetworkingReponseUtils.ShowUnhandledResponseMessageDialog(code, message))
            asked = null;
    }

    private int WantedId => asked ?? ChosenId;

    protected override void OnEnabled()
    {
        Manager.Settled.AddOnce(OnSelect);
        Load();
    }
}
