using Engine.Devices;
using Engine.Widgets;

namespace Brevant;

/// <summary>Stands right above the hotkeys. Hints stand between them, or on top if they are too long.</summary>
public sealed class AboveHotkeys : Component
{
    private const float Above = 80; // for thumbs it may stand in one row with them

    private static readonly LiveList<AboveHotkeys> all = [];

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);

    /// <summary>Which pixels are free around the middle of the screen.</summary>
    public static (float Left, float Right) FindRoom()
    {
        var (left, right) = (0f, (float)Screen.Width);
        foreach (var thing in all)
        {
            var place = ((RectTransform)thing.Transform).WorldRect;
            if (place.Top <= Above * Canvas.ScreenScale)
                continue;
            if (place.Centre.X < Screen.Width / 2f)
                left = MathF.Max(left, place.Right);
            else
                right = MathF.Min(right, place.X);
        }
        return (left, right);
    }
}
