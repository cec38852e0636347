namespace Torvane;

/// <summary>Objects for screens that are touched, and others for those that aren't.</summary>
public partial class EnableForMobile : Component
{
    public GameObject[] objectsToEnable = [];
    public GameObject[] objectsToDisable = [];

    public static bool IsMobilePlatform() => InputManager.IsPhone || GameInstance.Singleton.Exists() && GameInstance.Singleton.IsMobileTestInEditor;

    public void EnableObjects()
    {
        foreach (var item in objectsToEnable)
            item.SetActive(IsMobilePlatform());
    }

    public void DisableObjects()
    {
        foreach (var item in objectsToDisable)
            item.SetActive(!IsMobilePlatform());
    }

    protected override void OnStarted()
    {
        EnableObjects();
        DisableObjects();
    }
}
