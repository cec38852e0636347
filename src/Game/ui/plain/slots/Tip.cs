using Engine.Widgets;

namespace Brevant;

/// <summary>Tells about what the pointer is over.</summary>
public sealed class Tip : Component
{
    private const float Gap = 8;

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
        Place(((RectTransform)newOwner.Transform).WorldRect);
    }

    /// <summary>Unless it tells about something else by now.</summary>
    public void Hide(Component oldOwner)
    {
        if (owner != oldOwner)
            return;
        owner = null;
        GameObject.SetActive(false);
    }

    // Above the thing, or beside it where there is no room; always on the screen.
    private void Place(Rectangle thing)
    {
        var rect = (RectTransform)Transform;
        var scale = Canvas.ScreenScale;
        var size = rect.Size * scale;
        var gap = Gap * scale;
        var x = Math.Clamp(thing.Centre.X - size.X / 2, gap, Math.Max(gap, Engine.Devices.Screen.Width - size.X - gap));
        var y = thing.Top + gap;
        if (y + size.Y > Engine.Devices.Screen.Height - gap)
        {
            y = Math.Clamp(thing.Top - size.Y, gap, Math.Max(gap, Engine.Devices.Screen.Height - size.Y - gap));
            x = thing.X - gap - size.X;
            if (x < gap)
                x = thing.Right + gap;
        }
        Transform.Position = new Vector3(x + size.X * rect.Pivot.X, y + size.Y * rect.Pivot.Y, 0);
    }
}
