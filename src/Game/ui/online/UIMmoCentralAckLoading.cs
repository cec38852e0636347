namespace Torvane.MMO;

/// <summary>Seen while the central server still owes an answer. One for the whole run.</summary>
public partial class UIMmoCentralAckLoading : Component
{
    private const float Interval = 0.5f;

    public GameObject? rootObject;

    private double lastUpdateTime;

    public static UIMmoCentralAckLoading? Singleton { get => field.Exists() ? field : null; private set; }

    public void UpdateUI() =>
        rootObject?.SetActive(MMOClientInstance.Singleton?.CentralNetworkManager is { IsClientConnected: true, Client.PendingRequests: > 0 });

    protected override void OnCreated()
    {
        if (Singleton is not null)
        {
            GameObject.Destroy();
            return;
        }
        GameObject.KeepAcrossScenes();
        Singleton = this;
        rootObject?.SetActive(false);
    }

    protected override void OnFrame()
    {
        if (Time.UnscaledNow - lastUpdateTime < Interval)
            return;
        lastUpdateTime = Time.UnscaledNow;
        UpdateUI();
    }
}
