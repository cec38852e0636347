using Engine.Storage;
using Engine.Widgets;
using VYD;

namespace Torvane;

/// <summary>One of the rankings. What was read is good until the next event has been played.</summary>
internal abstract class RankingTab(Toggle toggle)
{
    public Toggle Toggle => toggle;

    /// <summary>For the toggle.</summary>
    public abstract void Open(bool isOn);

    public abstract void ActiveSeason(int season, bool active);

    public static bool NeedUpdate(string updateKey)
    {
        if (!Json.TryFromJson<DateTime>(Preferences.GetString(updateKey), out var next))
            return true;
        var now = VydData.TimeNow;
        return now.Month != next.Month || now >= next;
    }
}
