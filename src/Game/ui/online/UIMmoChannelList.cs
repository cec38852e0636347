using Engine.Net;

namespace Torvane.MMO;

/// <summary>The channels of the server. Each has maps of its own.</summary>
public partial class UIMmoChannelList : UIBase
{
    public UIMmoChannelEntry? uiChannelEntryPrefab;
    public Transform? uiChannelEntryContainer;

    /// <summary>Known before the server is asked.</summary>
    public ChannelEntry[] channels = [];

    public UIList List => field ??= Add<UIList>().With(uiChannelEntryPrefab?.GameObject, uiChannelEntryContainer);

    public UIMmoChannelEntrySelectionManager SelectionManager =>
        (field ??= GetOrAdd<UIMmoChannelEntrySelectionManager>()).With(UISelectionMode.Toggle);

    public void SetupChannels() => ShowChannels(channels);

    public void LoadChannels() => MMOClientInstance.Singleton?.RequestChannels(OnRequestedChannels);

    public void OnRequestedChannels(ResponseContext responseHandler, ResponseCode responseCode, ResponseChannelsMessage response)
    {
        if (this.Exists())
            ShowChannels(response.channels);
    }

    public void OnClickSelectChannel()
    {
        if (SelectionManager.SelectedUI is { } selected)
            MMOClientInstance.Singleton?.SelectedChannelId = selected.Data.id;
    }

    protected override void OnEnabled() => SetupChannels();

    private void ShowChannels(IEnumerable<ChannelEntry> shown)
    {
        SelectionManager.DeselectSelectedUI();
        SelectionManager.Clear();
        List.HideAll();
        List.Generate(shown, (_, channel, made) =>
        {
            if (made?.Get<UIMmoChannelEntry>() is not { } entry)
                return;
            entry.Data = channel;
            entry.Root = this;
            SelectionManager.Add(entry);
        });
    }
}
