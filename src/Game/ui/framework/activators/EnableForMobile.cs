/*
 * Switches two lists of objects once at the start, by whether the game runs on a phone or is being
 * tested as if it did.
 */
namespace Torvane;

/// <summary>Objects for screens that are touched, and others for those that aren't.</summary>
public partial class EnableForMobile : Component
{
    public GameObject[] objectsToEnable = [];
    public GameObject[] objectsToDisable = [];

    public static bool IsMobilePlatform() => InputManager.IsPhone || GameInstance.Singleton.Exists() && GameInstance.Singleton.IsMobileTestInEditor;

    public void EnableObjects() => objectsToEnable.SetActive(IsMobilePlatform());

    /// <summary>
    /// Despite the name, this turns its objects on where the platform isn't mobile.
    /// </summary>
    public void DisableObjects() => objectsToDisable.SetActive(!IsMobilePlatform());

    protected override void OnStarted()
    {
        EnableObjects();
        DisableObjects();
    }
}
