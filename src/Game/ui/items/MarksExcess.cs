using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Beside a bag: how much is in it is red while that is why one can only walk.</summary>
public sealed class MarksExcess : Component
{
    [Authored] private Label weight = null!;
    [Authored] private Label places = null!;

    private Colour usual;

    protected override void OnCreated() => usual = weight.Colour;

    protected override void OnFrame()
    {
        if (GameInstance.PlayingCharacterEntity?.CachedData is not { } caches)
            return;
        var isTooHeavy = caches.TotalItemWeight > caches.LimitItemWeight;
        weight.Colour = caches.IsOverweight && isTooHeavy ? Theme.Bad : usual;
        places.Colour = caches.IsOverweight && !isTooHeavy ? Theme.Bad : usual;
    }
}
