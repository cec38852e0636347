using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// In a fight foes stand where news is told, so there's less of it and one sees through. There's also less beside a sentence below the hero: nobody
/// reads five things at once.
/// </summary>
public sealed class QuietNews : Component
{
    [Authored] private UIGameMessageHandler messages = null!;
    [Authored] private int mostVisible;
    [Authored] private float opacity;

    private WidgetGroup group = null!;
    private int usualMost;

    protected override void OnCreated() => (group, usualMost) = (GetOrAdd<WidgetGroup>(), messages.mostVisible);

    protected override void OnFrame()
    {
        var isFighting = PlayerCharacterController.IsFighting;
        messages.mostVisible = isFighting || RefusalPlace.IsRead ? mostVisible : usualMost;
        group.Opacity = isFighting ? opacity : 1;
    }
}
