using Engine.Widgets;

namespace Torvane;

/// <summary>One of the rankings.</summary>
internal abstract class RankingTab(Toggle toggle)
{
    public Toggle Toggle => toggle;

    /// <summary>For the toggle.</summary>
    public abstract void Open(bool isOn);

    public abstract void ActiveSeason(int season, bool active);

    /// <summary>The row of whoever looks stands below the others while it isn't seen among them.</summary>
    public abstract void KeepOwnInSight();

    /// <summary>It was read for somebody else.</summary>
    public abstract void Forget();
}
