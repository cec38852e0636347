/*
 * Turns the position of one finger into a direction, and moves the ring and handle to match.
 * OnPointerDown claims the finger and stores where both parts rest, before anything moves them.
 * Follow works out the input anew on each drag, and LetGo puts all back when the finger lifts, the
 * component is disabled or the mode is set. Other fingers are ignored meanwhile. The centre is
 * kept in screen pixels but the handle's offset in local units, hence the factor
 * Canvas.ScreenScale.
 */
using Engine.Widgets;

namespace Toolkit;

/// <summary>A stick for one finger. It sits on the area that takes the finger; the ring and the handle in it are below.</summary>
public class Joystick : Component, IPointerDown, IDrag, IPointerUp
{
    /// <summary>The sine of half of 45 degrees: a snapped stick knows eight directions.</summary>
    private const float LeastShare = 0.3827f;

    public RectTransform background = null!;
    public RectTransform handle = null!;
    public AxisOptions axisOptions;
    public bool snapX;
    public bool snapY;

    private JoystickType mode;
    private Vector3 restingBackground;
    private Vector3 restingHandle;
    private int? finger;
    private Vector2 centre;
    private Vector2 input;

    public bool IsTouched => finger is not null;

    /// <summary>-1 to 1 on each axis.</summary>
    public Vector2 Direction => new(snapX ? Snap(input.X) : input.X, snapY ? Snap(input.Y) : input.Y);

    public void SetMode(JoystickType joystickType)
    {
        LetGo();
        mode = joystickType;
        // LetGo returns early when no finger is down, so the ring has to be shown or hidden here
        // for the new mode.
        ShowIdle();
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        if (IsTouched)
            return;
        finger = pointer.Id;
        (restingBackground, restingHandle) = (background.LocalPosition, handle.LocalPosition);
        background.GameObject.SetActive(true);
        centre = new Vector2(handle.Position.X, handle.Position.Y);
        // The ring jumps until its centre lies under the finger, so the input starts at zero.
        if (mode != JoystickType.Fixed)
            MoveBackground(pointer.Position - centre);
        Follow(pointer.Position);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (pointer.Id == finger)
            Follow(pointer.Position);
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        if (pointer.Id == finger)
            LetGo();
    }

    protected override void OnCreated() => ShowIdle();

    // What vanishes under the finger doesn't go on steering.
    protected override void OnDisabled() => LetGo();

    private void Follow(Vector2 pixel)
    {
        var radius = background.Width / 2;
        // A length of 1 is the ring's edge: with a width of 200 and a scale of 2, a finger 100
        // pixels away gives 0.5.
        var way = (pixel - centre) / (radius * Canvas.ScreenScale);
        if (axisOptions == AxisOptions.Horizontal)
            way.Y = 0;
        else if (axisOptions == AxisOptions.Vertical)
            way.X = 0;
        // Moves the ring by just the part beyond its edge: a length of 1.5 shifts it half a
        // radius, which puts the finger on the edge again.
        if (mode == JoystickType.Dynamic && way.Length() > 1)
            MoveBackground((way - way.Normalized()) * (radius * Canvas.ScreenScale));
        input = way.Length() > 1 ? way.Normalized() : way;
        handle.LocalPosition = restingHandle + new Vector3(input * radius, 0);
    }

    private void MoveBackground(Vector2 pixels)
    {
        // The centre goes along with the ring, or the next drag would be measured from the old
        // place.
        centre += pixels;
        background.Position += new Vector3(pixels, 0);
    }

    private void LetGo()
    {
        // Without a finger the resting places may not have been stored yet, and writing them would
        // misplace the ring.
        if (!IsTouched)
            return;
        (finger, input) = (null, Vector2.Zero);
        (background.LocalPosition, handle.LocalPosition) = (restingBackground, restingHandle);
        ShowIdle();
    }

    private void ShowIdle() => background.GameObject.SetActive(mode == JoystickType.Fixed);

    /// <summary>
    /// The limit grows with the whole input, so only the angle counts: at (0.9, 0.3) the length is
    /// about 0.95 and the limit 0.36, so X becomes 1 and Y 0.
    /// </summary>
    private float Snap(float value) => MathF.Abs(value) <= input.Length() * LeastShare ? 0 : MathF.Sign(value);
}
