namespace Torvane.MMO;

// Games on this device and those of the cluster have network managers of their own. One of them rests.
public partial class MMOClientInstance
{
    private BaseGameNetworkManager? resting;

    public static bool IsInCluster => BaseGameNetworkManager.Singleton is MapNetworkManager;

    public void EnterCluster()
    {
        if (IsInCluster)
            return;
        resting = BaseGameNetworkManager.Singleton;
        resting?.GameObject.SetActive(false);
        mapNetworkManager ??= new GameObject("Cluster").Add<MapNetworkManager>();
        mapNetworkManager.GameObject.SetActive(true);
    }

    public void LeaveCluster()
    {
        if (!IsInCluster || resting is null)
            return;
        StopCentralClient();
        ClearClientData();
        mapNetworkManager!.GameObject.SetActive(false);
        resting.GameObject.SetActive(true);
    }
}
