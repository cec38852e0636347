namespace Torvane;

/// <summary>Says how many wait for an answer. It asks when it appears, and when the list changes that it stands for.</summary>
public abstract partial class CountBadge : UIBase
{
    public GameObject[] notificationObjects = [];
    public TextWrapper[] notificationCountTexts = [];

    public abstract void Refresh();

    public void SetNotificationCount(int count)
    {
        notificationObjects.SetActive(count > 0);
        var label = count < 10 ? $"{count}" : count >= 99 ? "99+" : $"{count / 10 * 10}+";
        foreach (var text in notificationCountTexts)
        {
            text?.text = label;
            text?.SetGameObjectActive(count > 0);
        }
    }

    /// <summary>All that are on the screen.</summary>
    public static void RefreshAll<T>() where T : CountBadge
    {
        foreach (var badge in Scenes.FindAll<T>())
            badge.Refresh();
    }

    protected override void OnEnabled() => Refresh();
}
