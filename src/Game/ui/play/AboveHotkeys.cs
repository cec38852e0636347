using Engine.Devices;
using Engine.Widgets;

namespace Brevant;

/// <summary>Stands right above the hotkeys. Hints stand between them, or on top if they are too long.</summary>
public sealed class AboveHotkeys : Component
{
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
            if (place.Centre.X < Screen.Width / 2f)
                left = MathF.Max(left, place.Right);
            else
                right = MathF.Min(right, place.X);
        }
        return (left, right);
    }
}
