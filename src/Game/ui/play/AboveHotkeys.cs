using Engine.Widgets;

namespace Brevant;

/// <summary>Stands right above the hotkeys, and the words below the hero on it. Where a panel leaves those no room there, it makes way.</summary>
[HookOrder(LateFrame = 3)] // when these have their place
public sealed class AboveHotkeys : Component
{
    private static readonly LiveList<AboveHotkeys> all = [];

    private WidgetGroup group = null!;

    private Rectangle Place => ((RectTransform)Transform).WorldRect;

    /// <param name="height">Whatever ends below it is in nobody's way.</param>
    public static float FindTop(float height)
    {
        var top = 0f;
        foreach (var one in all)
            top = Math.Max(top, one.Place.Top / Canvas.ScreenScale);
        return top > height ? top : 0;
    }

    protected override void OnCreated() => group = GetOrAdd<WidgetGroup>();

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);

    protected override void OnLateFrame()
    {
        var isSeen = !BelowHero.Needs(Place);
        (group.Opacity, group.TakesPointer) = isSeen ? (1, true) : (0, false);
    }
}
