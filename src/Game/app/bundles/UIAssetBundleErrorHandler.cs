/*
 * Listens to the manager's two failure events and raises its own of the same names. OnStarted
 * takes the Singleton as it is then, so the manager must have been created before; otherwise
 * nothing is passed on.
 */
namespace Torvane;

/// <summary>Hands the manager's failures on to whatever the scene shows then.</summary>
public partial class UIAssetBundleErrorHandler : Component
{
    public AuthoredEvent onManifestLoadedFail = new();
    public AuthoredEvent onAssetBundlesLoadedFail = new();

    private AssetBundleManager? manager;

    public void OnManifestLoadedFail() => onManifestLoadedFail.Invoke();

    public void OnAssetBundlesLoadedFail() => onAssetBundlesLoadedFail.Invoke();

    protected override void OnStarted()
    {
        manager = AssetBundleManager.Singleton;
        // Removing first keeps the same manager from calling twice if this runs again.
        StopListening();
        manager?.onManifestLoadedFail.Add(OnManifestLoadedFail);
        manager?.onAssetBundlesLoadedFail.Add(OnAssetBundlesLoadedFail);
    }

    protected override void OnDestroyed() => StopListening();

    private void StopListening()
    {
        manager?.onManifestLoadedFail.Remove(OnManifestLoadedFail);
        manager?.onAssetBundlesLoadedFail.Remove(OnAssetBundlesLoadedFail);
    }
}
