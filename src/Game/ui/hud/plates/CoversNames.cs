using Engine.Widgets;

namespace Brevant;

/// <summary>A widget of the screen of play that names in the world keep out of.</summary>
public sealed class CoversNames : Component
{
    private static readonly LiveList<CoversNames> all = [];

    /// <summary>What it fades with. Where nothing is seen any more a name may stand.</summary>
    [Authored] private WidgetGroup? look;

    /// <summary>Gone soon: nothing moves away from it, and warnings are read first.</summary>
    [Authored] private bool isNews;

    private Mask? mask;
    private Rectangle place;
    private int readIn = -1;

    // Many names ask in each frame.
    private Rectangle Place
    {
        get
        {
            if (readIn == Time.Frame)
                return place;
            (place, readIn) = (((RectTransform)Transform).WorldRect, Time.Frame);
            // Older lines of the chat aren't seen.
            if (mask is not null)
                place = place.Meet(((RectTransform)mask.Transform).WorldRect);
            return place;
        }
    }

    /// <param name="exceptHidden">What has made way for a panel isn't seen either.</param>
    public static bool IsAnyOver(Rectangle place, bool exceptNews = false, bool exceptHidden = false)
    {
        foreach (var widget in all)
        {
            if (!(exceptNews && widget.isNews) && !(exceptHidden && widget.Get<WidgetGroup>() is { Opacity: <= 0 }) && widget.look is not { Opacity: <= 0 } && widget.Place.Meet(place) is { Width: > 0, Height: > 0 })
                return true;
        }
        return false;
    }

    protected override void OnCreated() => mask = GetInParent<Mask>();

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);
}
