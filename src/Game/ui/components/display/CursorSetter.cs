/*
 * Replaces the system pointer with a picture while the mouse is over this object in the world.
 * OnLateFrame compares IsUnderPointer with whether a picture exists, calls Change when they
 * differ, and moves the picture to the mouse. A non-null pointer field means that the replacement
 * is showing; OnDisabled takes it away.
 */
using Engine.Devices;
using Engine.Pictures;
using Engine.Space;
using Engine.Widgets;

namespace Torvane;

/// <summary>Another pointer over a thing of the world.</summary>
public partial class CursorSetter : Component
{
    private const int Order = 1000;

    public Sprite? cursorTexture;

    /// <summary>From the picture's upper left to the point that points.</summary>
    public Vector2 hotSpot;

    private RectTransform? pointer;

    protected override void OnLateFrame()
    {
        if (IsUnderPointer() != pointer is not null)
            Change();
        pointer?.Position = new Vector3(Mouse.Position, 0);
    }

    protected override void OnDisabled()
    {
        if (pointer is not null)
            Change();
    }

    private bool IsUnderPointer()
    {
        if (cursorTexture is null || Camera.Main is not { } camera || Pointers.IsOverWidget)
            return false;
        camera.ScreenToRay(Mouse.Position, out var origin, out var direction);
        return Physics.Raycast(origin, direction, camera.Far, out var hit) && hit.GameObject == GameObject;
    }

    private void Change()
    {
        // Evaluated before the field changes: a picture about to go brings the system pointer
        // back, and one about to come hides it.
        Mouse.IsPointerVisible = pointer is not null;
        if (pointer is not null)
        {
            pointer.Root.GameObject.Destroy();
            pointer = null;
            return;
        }
        var canvas = Canvas.Make("Pointer");
        canvas.Order = Order;
        var image = RectTransform.Make("Picture", canvas.GameObject).Add<Image>();
        (image.Sprite, image.TakesPointer) = (cursorTexture, false);
        // Must come before the pivot is set, which divides by this size.
        image.SetOwnSize();
        pointer = image.Rect;
        // The hot spot is measured from the top, the pivot from the bottom: 8, 8 in a picture of
        // 32 by 32 gives 0.25, 0.75.
        pointer.Pivot = new Vector2(hotSpot.X / pointer.Width, 1 - hotSpot.Y / pointer.Height);
    }
}
