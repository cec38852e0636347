using Engine.Widgets;

namespace Brevant;

/// <summary>Opens when others want it to, perhaps in the middle of a click on what stood there.</summary>
public sealed class Unexpected : Component
{
    private const double Surprise = 0.5;

    protected override void OnEnabled() => Pointers.Rest(Surprise);
}
