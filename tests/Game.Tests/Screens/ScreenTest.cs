using Engine.Devices;
using Engine.Widgets;
using Play;

namespace Screens;

/// <summary>The real game with its screens, used as a player does: by what stands on them.</summary>
public abstract class ScreenTest : PlayTest
{
    protected ScreenTest()
    {
        Screen.Report(1280, 720);
        Mouse.IsPresent = Keyboard.IsPresent = true;
        Assets.Instantiate("Plain/Dialogs");
    }

    protected static void Press(Key key)
    {
        Keyboard.Set(key, true);
        Step();
        Keyboard.Set(key, false);
        Step();
    }

    protected static void Type(string text)
    {
        foreach (var letter in text)
            Keyboard.Type(letter);
        Step();
    }

    protected static void Click(string text) => Click(Find(text));

    protected static void Click(Component widget)
    {
        MoveTo(widget);
        Mouse.Set(MouseButton.Left, true);
        Step();
        Mouse.Set(MouseButton.Left, false);
        Step();
    }

    protected static void Drag(Component from, Component to)
    {
        MoveTo(from);
        Mouse.Set(MouseButton.Left, true);
        Step();
        MoveTo(to);
        MoveTo(to);
        Mouse.Set(MouseButton.Left, false);
        Step();
    }

    /// <summary>The first one that can be seen and fits.</summary>
    protected static T First<T>(Func<T, bool>? fits = null) where T : Component =>
        Scenes.FindAll<T>().First(found => fits?.Invoke(found) != false);

    private static Label Find(string text) =>
        Scenes.FindAll<Label>().FirstOrDefault(label => label.Text == text) ?? throw new InvalidOperationException($"nothing says '{text}'");

    private static void MoveTo(Component widget)
    {
        LayoutQueue.Run();
        Mouse.MoveTo(((RectTransform)widget.Transform).WorldRect.Centre);
        Step();
    }
}
