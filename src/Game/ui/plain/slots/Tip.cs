using Engine.Widgets;

namespace Brevant;

/// <summary>Tells about what the pointer is over.</summary>
public sealed class Tip : Component
{
    private const float Gap = 8;
    private const float Low = 100;

    [Authored] private Label title = null!;
    [Authored] private Label text = null!;

    private Component? owner;

    public void Show(Component newOwner, (string Title, string Text) content)
    {
        owner = newOwner;
        (title.Text, text.Text) = content;
        text.GameObject.SetActive(content.Text.Length > 0);
        GameObject.SetActive(true);
        LayoutQueue.Run(); // it has to know how large it is
        Place(((RectTransform)newOwner.Transform).WorldRect, FindPanel(newOwner.Transform).WorldRect);
    }

    /// <summary>Unless it tells about something else by now.</summary>
    public void Hide(Component oldOwner)
    {
        if (owner != oldOwner)
            return;
        owner = null;
        GameObject.SetActive(false);
    }

    // What stands on the screen by itself is the panel of everything in it.
    private RectTransform FindPanel(Transform at)
    {
        while (at.Parent is { } parent && parent != Transform.Parent)
            at = parent;
        return (RectTransform)at;
    }

    // Above a bar, beside a high panel, so that nothing in it is covered; always on the screen.
    private void Place(Rectangle thing, Rectangle panel)
    {
        var rect = (RectTransform)Transform;
        var scale = Canvas.ScreenScale;
        var size = rect.Size * scale;
        var gap = Gap * scale;
        var screen = new Vector2(Engine.Devices.Screen.Width, Engine.Devices.Screen.Height);
        var isBeside = panel.Height > Low * scale;
        var x = !isBeside ? thing.Centre.X - size.X / 2 : panel.X > size.X + gap ? panel.X - gap - size.X : panel.Right + gap;
        var y = isBeside ? thing.Top - size.Y : panel.Top + gap;
        x = Math.Clamp(x, gap, Math.Max(gap, screen.X - size.X - gap));
        y = Math.Clamp(y, gap, Math.Max(gap, screen.Y - size.Y - gap));
        Transform.Position = new Vector3(x + size.X * rect.Pivot.X, y + size.Y * rect.Pivot.Y, 0);
    }
}
