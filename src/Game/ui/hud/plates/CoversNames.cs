using Engine.Widgets;

namespace Brevant;

/// <summary>A widget of the screen of play that names in the world keep out of.</summary>
public sealed class CoversNames : Component
{
    private static readonly LiveList<CoversNames> all = [];

    /// <summary>What it fades with. Where nothing is seen any more a name may stand.</summary>
    [Authored] private WidgetGroup? look;

    /// <summary>Gone soon: no sign moves away from it, and warnings stand beside it.</summary>
    [Authored] private bool isNews;

    /// <summary>What comes and goes within it: signs stay out of it all the while, and needn't move away each time.</summary>
    [Authored] private RectTransform? room;

    private bool IsHidden => look is { Opacity: <= 0 } || Get<WidgetGroup>() is { Opacity: <= 0 };

    private Mask? mask;
    private bool yieldsToTips;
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
            if (!(exceptNews && widget.isNews) && !(exceptHidden && widget.IsHidden) && widget.look is not { Opacity: <= 0 } && widget.Place.Meet(place) is { Width: > 0, Height: > 0 })
                return true;
        }
        return false;
    }

    public static void AddPlaces(List<Rectangle> places)
    {
        foreach (var widget in all)
        {
            var place = widget.room?.WorldRect ?? widget.Place;
            if (place is { Width: > 0, Height: > 0 } && (widget.room is not null || !widget.IsHidden))
                places.Add(place);
        }
    }

    /// <summary>What makes way for a tip doesn't push it away.</summary>
    public static void AddForTip(Action<Rectangle> add)
    {
        foreach (var widget in all)
        {
            if (!widget.yieldsToTips && !widget.IsHidden && widget.Get<Tip>() is null && widget.Place is { Width: > 0, Height: > 0 } place)
                add(place);
        }
    }

    /// <summary>What hides the world behind it, and not only for a moment.</summary>
    public static void AddLasting(List<Rectangle> places)
    {
        foreach (var widget in all)
        {
            if (!widget.isNews && !widget.IsHidden && widget.Place is { Width: > 0, Height: > 0 } place)
                places.Add(place);
        }
    }

    public static bool IsNewsShown
    {
        get
        {
            foreach (var widget in all)
            {
                if (widget.isNews)
                    return true;
            }
            return false;
        }
    }

    /// <summary>How far down something has to move to stand clear of the news that it lies on.</summary>
    public static float FindWayBelowNews(Rectangle place, float gap)
    {
        var top = place.Top;
        for (var isClear = false; !isClear;)
        {
            isClear = true;
            foreach (var widget in all)
            {
                if (!widget.isNews || widget.look is { Opacity: <= 0 }
                    || widget.Place.Meet(place with { Y = top - place.Height, Height = place.Height + gap }) is not { Width: > 0, Height: > 0.5f })
                    continue;
                (top, isClear) = (widget.Place.Y - gap, false);
            }
        }
        return place.Top - top;
    }

    protected override void OnCreated() => (mask, yieldsToTips) = (GetInParent<Mask>(), GetInParent<MakesWay>() is { YieldsToTips: true });

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);
}
