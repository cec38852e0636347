namespace Brevant;

/// <summary>Which popup shows the way to the objects of which name.</summary>
public sealed class NavigatorUIManager
{
    private readonly Dictionary<string, NavigatorPopup> isOnNavigtorTracking = [];

    public event Action<string, NavigatorPopup>? OnActiveNavigatorTracking;

    public static NavigatorUIManager Instance { get; } = new();

    public Dictionary<string, NavigatorPopup> IsOnNavigatorTracking => isOnNavigtorTracking;

    /// <summary>Who asked first keeps the name, for as long as it's there.</summary>
    public void AddNavigatorTracking(NavigatorPopup popup, string objectName)
    {
        if (!GetNavigatorTrackingById(objectName).Exists())
            isOnNavigtorTracking[objectName] = popup;
    }

    public NavigatorPopup? GetNavigatorTrackingById(string objectName) => isOnNavigtorTracking.GetValueOrDefault(objectName);

    public void RemoveNavigatorTracking(string objectName) => isOnNavigtorTracking.Remove(objectName);

    internal void Activate(string objectName, NavigatorPopup popup) => OnActiveNavigatorTracking?.Invoke(objectName, popup);
}
