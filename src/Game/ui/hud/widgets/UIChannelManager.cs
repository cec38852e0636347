using Torvane.MMO;

namespace Torvane;

/// <summary>Which of the parallel worlds this is. Alone there is only one.</summary>
public partial class UIChannelManager : Component
{
    private TextWrapper? channelName;

    protected override void OnCreated()
    {
        channelName = Get<TextWrapper>();
        channelName?.text = $"Vesper {MMOClientInstance.Singleton?.SelectedChannelId}";
        GameObject.SetActive(MMOClientInstance.IsInCluster);
    }
}
