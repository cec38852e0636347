using Engine.Net;
using Torvane;

/// <summary>
/// What the server sells at the moment, and how much premium currency the player has. It is asked for when the panel opens and
/// after each purchase.
/// </summary>
public abstract partial class ShopList<TItem, TUI, TManager> : SelectionList<TItem, TUI, TManager>
    where TItem : BaseGameData
    where TUI : UISelectionEntry<TItem>
    where TManager : UISelectionManager, ISelection<TUI>, new()
{
    public UILocaleKeySetting formatKeyCash = new(UIFormatKeys.UI_FORMAT_CASH);

    /// <summary>Without any, everything is shown.</summary>
    public List<string> filterCategories = [];

    public TextWrapper? uiTextCash;
    public bool selectFirstEntryByDefault;

    public List<TItem> LoadedList { get; } = [];

    public abstract void Refresh();

    public virtual void GenerateList() => ShowRows(ShopFilter.Keep(LoadedList, filterCategories));

    protected void TakeInfo(ResponseCode code, int cash, List<int> ids, Dictionary<int, TItem> known)
    {
        if (code != ResponseCode.Success || !this.Exists())
            return;
        uiTextCash.ShowCash(formatKeyCash, cash);
        LoadedList.Clear();
        foreach (var id in ids)
        {
            if (known.TryGetValue(id, out var item))
                LoadedList.Add(item);
        }
        GenerateList();
    }

    protected override object? IdOf(TItem record) => record.DataId;

    protected override bool IsChosenAtFirst(int index) => index == 0 && selectFirstEntryByDefault;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Refresh();
    }
}
