/*
 * Gives widget tests a canvas on a screen of known size and helpers that place areas and move the
 * mouse. Each mouse helper changes the input and then calls Step, so the widgets have reacted when
 * it returns.
 */
using System.Numerics;
using Engine;
using Engine.Devices;
using Engine.Widgets;

/// <summary>A screen of 1280 x 720 pixels with a canvas, and a hand on the mouse.</summary>
public abstract class WidgetTest : EngineTest
{
    protected readonly Canvas canvas;

    protected WidgetTest()
    {
        // The size must be known before the canvas is made, as positions and scale depend on it.
        Screen.Report(1280, 720);
        canvas = Canvas.Make("screen");
        Step();
    }

    public override void Dispose()
    {
        // The screen is static, so a size that a test reported must not reach the next one.
        Screen.Report(1280, 720);
        base.Dispose();
    }

    /// <summary>An area with its lower left corner at a pixel.</summary>
    protected RectTransform Area(string name, float x, float y, float width, float height, GameObject? parent = null)
    {
        var made = new GameObject(name, parent ?? canvas.GameObject);
        var rect = (RectTransform)made.Transform;
        rect.Anchor = Anchor.BottomLeft;
        rect.Size = new Vector2(width, height);
        rect.AnchoredPosition = new Vector2(x, y);
        made.Add<Image>();
        return rect;
    }

    protected static void Move(float x, float y)
    {
        Mouse.MoveTo(new Vector2(x, y));
        Step();
    }

    protected static void Press(bool isDown)
    {
        Mouse.Set(MouseButton.Left, isDown);
        Step();
    }

    protected static void Click(float x, float y)
    {
        Move(x, y);
        // Down and up need a Step each, or the press would be gone before it was seen.
        Press(true);
        Press(false);
    }
}
