namespace Torvane;

/// <summary>All signs that a guild can carry, of which one is chosen.</summary>
public partial class UIGuildIconEditing : UIBase
{
    /// <summary>Seen if the game has none.</summary>
    public GameObject? listEmptyObject;

    public UIGuildIcon? uiPrefab;
    public Transform? uiContainer;

    /// <summary>They show the one that is chosen.</summary>
    public UIGuildIcon?[] selectedIcons = [];

    /// <summary>Whoever chooses one changes the guild's sign at once.</summary>
    public bool updateGuildOptionsOnSelect;

    private bool isFilling;

    private UIList List => field ??= Add<UIList>().With(uiPrefab?.GameObject, uiContainer);

    private UIGuildIconSelectionManager Manager =>
        (field ??= GetOrAdd<UIGuildIconSelectionManager>()).With(UISelectionMode.SelectSingle);

    private UIGuildIconUpdater Updater => field ??= GetOrAdd<UIGuildIconUpdater>();

    public virtual void OnSelect(UIGuildIcon ui)
    {
        UpdateSelectedIcons();
        if (updateGuildOptionsOnSelect && !isFilling)
            UpdateGuildOptions();
    }

    public void UpdateData() => UpdateData(Manager.SelectedUI?.Data?.DataId ?? 0);

    public virtual void UpdateData(int selectedDataId)
    {
        Manager.DeselectSelectedUI();
        Manager.Clear();
        var icons = GameInstance.GuildIcons.Values;
        listEmptyObject?.SetActive(icons.Count == 0);
        List.Generate(icons, (index, icon, made) =>
        {
            if (made?.Get<UIGuildIcon>() is not { } entry)
                return;
            entry.ShowData(icon);
            Manager.Add(entry);
        });
        var chosen = icons.ToList().FindIndex(icon => icon.DataId == selectedDataId);
        isFilling = true;
        Manager.Get(Math.Max(0, chosen))?.OnClickSelect();
        isFilling = false;
    }

    public virtual void UpdateSelectedIcons()
    {
        foreach (var icon in selectedIcons)
        {
            if (icon.Exists())
                icon.Data = Manager.SelectedUI?.Data;
        }
    }

    public virtual void UpdateGuildOptions() => Updater.UpdateData(Manager.SelectedUI?.Data);

    protected override void OnEnabled()
    {
        Manager.eventOnSelected.AddOnce(OnSelect);
        if (GameInstance.JoinedGuild is { } guild)
            UpdateData(GuildOptions.Read(guild.options).iconDataId);
        else
            UpdateData();
    }
}
