using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Not seen while others have something to tell, nor in a fight or while somebody speaks; then it goes on.</summary>
public sealed class StepsAside : Component, IGivesWay
{
    [Authored] private UIGameMessageHandler[] others = [];

    private WidgetGroup group = null!;
    private LayoutElement room = null!;

    protected override void OnCreated() => (group, room) = (GetOrAdd<WidgetGroup>(), GetOrAdd<LayoutElement>());

    protected override void OnFrame()
    {
        var isAside = Unasked.IsBusy || DialogueSystemPopup.Instance is { GameObject.ActiveInHierarchy: true };
        foreach (var other in others)
            isAside |= other.IsTelling;
        group.Opacity = isAside ? 0 : 1;
        room.IsIgnored = isAside;
    }
}
