using Engine.Devices;
using Engine.Widgets;

namespace Torvane;

/// <summary>What to do in the event that is going on here, and how long it still lasts.</summary>
public sealed class EventBanner : Component
{
    [Authored] private GameObject plate = null!;
    [Authored] private TextWrapper goal = null!;
    [Authored] private TextWrapper time = null!;

    private static EventBanner? seen;

    private long shown = -1;

    /// <summary>How far down from the upper edge it reaches, in units; 0 where no event is.</summary>
    public static float Foot =>
        seen.Exists() && seen.plate.ActiveSelf ? (Screen.Height - ((RectTransform)seen.Transform).WorldRect.Y) / Canvas.ScreenScale : 0;

    protected override void OnCreated() => seen = this;

    protected override void OnFrame()
    {
        var map = BaseGameNetworkManager.CurrentMapInfo as ITimedMap;
        var now = VydData.TimeNow;
        var left = map is null ? default : map.FindEnd(now) - now;
        plate.SetActive(left.Ticks > 0);
        if (map is null || left.Ticks <= 0)
            return;
        if (left.Ticks / TimeSpan.TicksPerSecond == shown)
            return;
        shown = left.Ticks / TimeSpan.TicksPerSecond;
        goal.text = LocalizeManager.Instance.GetText(map.Goal);
        time.text = left.TotalHours >= 1 ? $"{(int)left.TotalHours}:{left.Minutes:00}:{left.Seconds:00}" : $"{left.Minutes}:{left.Seconds:00}";
    }
}
