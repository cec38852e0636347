using Engine.Widgets;

namespace Torvane;

internal static class ButtonExtensions
{
    /// <summary>However often it's bound, a click counts once.</summary>
    public static void Bind(this Button? button, Action handler)
    {
        button?.onClick.Remove(handler);
        button?.onClick.Add(handler);
    }

    /// <summary>Whatever it did before.</summary>
    public static void Rebind(this Button button, Action handler)
    {
        button.onClick.RemoveAll();
        button.onClick.Add(handler);
    }
}
