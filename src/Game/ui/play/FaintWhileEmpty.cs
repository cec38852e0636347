using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// A slot that nothing lies on stands back, until something is dragged that could go there. The name of its key stays readable.
/// </summary>
public sealed class FaintWhileEmpty : Component
{
    private const float Faint = 0.4f;

    [Authored] private Image plate = null!;

    /// <summary>Active while it's empty.</summary>
    [Authored] private GameObject free = null!;

    protected override void OnLateFrame() => plate.Opacity = free.ActiveSelf && UIDragHandler.DraggingObjects.Count == 0 ? Faint : 1;
}
