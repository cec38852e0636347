/*
 * Turns an object around its Y axis while the pointer is dragged: a move of 100 along X lowers the
 * angle by 60 degrees.
 */
using Engine.Widgets;

namespace Brevant;

/// <summary>Dragging here turns something in the world.</summary>
public sealed class TurnByDrag : Component, IDrag
{
    private const float DegreesPerUnit = 0.6f;

    [Authored] private GameObject turned = null!;

    public void OnDrag(PointerEvent pointer) =>
        turned.Transform.LocalEuler -= new Vector3(0, pointer.Move.X * DegreesPerUnit, 0);
}
