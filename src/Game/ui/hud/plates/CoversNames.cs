using Engine.Widgets;

namespace Brevant;

/// <summary>A widget of the screen of play that names in the world keep out of.</summary>
public sealed class CoversNames : Component
{
    private static readonly List<CoversNames> all = [];

    public static bool IsAnyOver(Rectangle place)
    {
        foreach (var widget in all)
        {
            if (((RectTransform)widget.Transform).WorldRect.Meet(place) is { Width: > 0, Height: > 0 })
                return true;
        }
        return false;
    }

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);
}
