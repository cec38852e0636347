using Engine.Widgets;

namespace Torvane.MMO;

/// <summary>A channel, and how full it is.</summary>
public partial class UIMmoChannelEntry : UISelectionEntry<ChannelEntry>
{
    // How many players a channel serves well, by its title.
    private const string LargeChannel = "Vesper 1";
    private const float LargeLoad = 500;
    private const float Load = 450;

    public TextWrapper? textId;
    public TextWrapper? textTitle;
    public UIGageValue? gageConnections;

    /// <summary>The lights for little, much and all; the first is none of them.</summary>
    public Toggle[] quality = [];

    public Button? selection;

    public UIBase? Root { get; set; }

    public void OnSelectChannel()
    {
        MMOClientInstance.Singleton?.SelectedChannelId = Data.id;
        Root?.Hide();
    }

    protected override void UpdateData()
    {
        textId?.text = Data.id;
        textTitle?.text = LanguageManager.Translate(Data.title);
        gageConnections?.Update(Data.connections, Data.maxConnections);
        selection?.Allow(Data.maxConnections == 0 ? UITextKeys.UI_ERROR_SERVICE_NOT_AVAILABLE : UITextKeys.NONE);
        if (Data.maxConnections == 0)
            return;
        var load = (Data.title == LargeChannel ? LargeLoad : Load) / Data.maxConnections;
        var light = load >= 1 ? 3 : load >= 0.8f ? 2 : 1;
        if (light < quality.Length)
            quality[light].IsOn = true;
    }
}

public partial class UIMmoChannelEntrySelectionManager : UISelectionManager<ChannelEntry, UIMmoChannelEntry>;
