/*
 * Offers its own transform as a main-quest target to the popup registered under gameObjectName.
 * Enabling subscribes first and then looks the name up once, so a popup that is already registered
 * and one activated later both get it; disabling unsubscribes.
 */
namespace Brevant;

/// <summary>Lets whoever looks for objects of its name find this one.</summary>
public partial class NavigatorTracking : Component
{
    public string gameObjectName = "";

    public void Initialized()
    {
        Subsubscription();
        Tracking();
    }

    public void Subsubscription()
    {
        // Unsubscribing first keeps one handler however often Initialized runs; removing an absent
        // handler does nothing.
        UnSubsubscription();
        NavigatorUIManager.Instance.OnActiveNavigatorTracking += OnActiveNavigatorTracking;
    }

    public void UnSubsubscription() => NavigatorUIManager.Instance.OnActiveNavigatorTracking -= OnActiveNavigatorTracking;

    public void Tracking() => Track(NavigatorUIManager.Instance.GetNavigatorTrackingById(gameObjectName));

    public void OnActiveNavigatorTracking(string objectName, NavigatorPopup? navigatorPopup)
    {
        if (objectName == gameObjectName)
            Track(navigatorPopup);
    }

    protected override void OnEnabled() => Initialized();

    protected override void OnDisabled() => UnSubsubscription();

    private void Track(NavigatorPopup? popup)
    {
        if (popup.Exists())
            popup.AddNewTarget(Transform, ENavigatorType.MAINQUEST, -1);
    }
}
