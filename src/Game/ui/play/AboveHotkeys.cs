using Engine.Widgets;

namespace Brevant;

/// <summary>Stands right above the hotkeys, beside the words below the hero, and isn't seen while long ones need its room.</summary>
[HookOrder(LateFrame = 3)] // when these have their place
public sealed class AboveHotkeys : Component
{
    private WidgetGroup group = null!;

    protected override void OnCreated() => group = GetOrAdd<WidgetGroup>();

    protected override void OnLateFrame()
    {
        var isSeen = !BelowHero.Needs(((RectTransform)Transform).WorldRect);
        (group.Opacity, group.TakesPointer) = isSeen ? (1, true) : (0, false);
    }
}
