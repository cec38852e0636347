using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Stands on the board of the hotkeys if that is near, and on its own elsewhere.</summary>
public sealed class OnFootBoard : Component
{
    internal static readonly LiveList<OnFootBoard> All = [];

    [Authored] private Image ground = null!;

    /// <summary>In place of its own board. Without one it has none there.</summary>
    [Authored] private Sprite? joined;

    private Sprite? alone;

    internal Rectangle Place => ((RectTransform)Transform).WorldRect;

    internal bool IsSeen => Get<WidgetGroup>() is not { Opacity: 0 };

    internal void Join(bool isOnIt)
    {
        ground.Sprite = isOnIt ? joined ?? alone : alone;
        ground.IsEnabled = !isOnIt || joined is not null;
    }

    protected override void OnCreated() => alone = ground.Sprite;

    protected override void OnEnabled() => All.Add(this);

    protected override void OnDisabled()
    {
        All.Remove(this);
        Join(false);
    }
}
