using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>An offer to spend points isn't seen once the player has spent them himself, nor while he has his hands full.</summary>
public sealed class WhilePointsAreLeft : Component
{
    private WidgetGroup group = null!;

    protected override void OnCreated() => group = GetOrAdd<WidgetGroup>();

    protected override void OnLateFrame()
    {
        var areLeft = GameInstance.PlayingCharacterEntity is { StatPoint: > 0 } && !Unasked.IsBusy;
        group.Opacity = areLeft ? 1 : 0;
        group.TakesPointer = areLeft;
    }
}
