using Engine.Devices;
using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// What somebody says, over his head. Where two would lie over each other the farther one moves up. No edge of the window cuts any: it moves inwards, and
/// its tail stays over who speaks. Where there is little room, as in talks, the lines are longer, and what still doesn't fit above the heads isn't seen. Nor
/// is one that a panel would cut in two, one of somebody out of sight or so far away that it would seem to be a nearer one's, or any in a fight,
/// where foes stand behind it: the chat has it, too.
/// </summary>
[HookOrder(LateFrame = 61)] // when they have turned to the camera
public sealed class BubbleInWorld : Component
{
    private static readonly LiveList<BubbleInWorld> all = [];
    private static readonly Comparison<BubbleInWorld> nearestFirst = (one, other) => one.distance.CompareTo(other.distance);

    private const float Gap = 4; // pixels
    private const float Widest = 272; // of the text
    private const float WidestBelowEdge = 400;
    private const float Beside = 28;
    private const float Edge = 12; // pixels. Closer to it a plate looks cut.
    private const float TailInset = 20;

    // Lines are never quite as long as each other.
    private const float Uneven = 1.15f;

    private static int placedIn = -1;

    [Authored] private WidgetGroup plate = null!;
    [Authored] private Label text = null!;
    [Authored] private Label sender = null!;
    [Authored] private RectTransform tail = null!;

    private Rectangle place;
    private Rectangle tailPlace;
    private float speaker; // pixels from the left
    private float distance;
    private float unit;
    private float widest = Widest;
    private bool isBelowEdge;
    private bool isOwn;

    /// <summary>Whether it would lie over what somebody says, or under its tail.</summary>
    public static bool IsAnyAt(Rectangle place)
    {
        foreach (var bubble in all)
        {
            if (bubble.plate.Opacity > 0 && (Meets(bubble.place, place) || Meets(bubble.tailPlace, place)))
                return true;
        }
        return false;
    }

    /// <summary>Signs keep out of what is said.</summary>
    internal static void AddPlaces(List<Rectangle> places)
    {
        foreach (var bubble in all)
        {
            if (bubble.plate.Opacity > 0 && bubble.place.Height > 0)
                places.Add(bubble.place);
        }
    }

    /// <summary>The place of what is said there.</summary>
    public static Rectangle? FindAt(Rectangle place)
    {
        foreach (var bubble in all)
        {
            if (bubble.plate.Opacity > 0 && Meets(bubble.place, place))
                return bubble.place;
        }
        return null;
    }

    private static bool Meets(Rectangle one, Rectangle other) => one.Meet(other) is { Width: > 0, Height: > 0 };

    protected override void OnEnabled()
    {
        all.Add(this);
        isOwn = GameObject.GetInParent<BasePlayerCharacterEntity>() is { } speaker && speaker == GameInstance.PlayingCharacterEntity;
    }

    protected override void OnDisabled() => all.Remove(this);

    // One of them decides for all.
    protected override void OnLateFrame()
    {
        if (placedIn == Time.Frame || Camera.Main is not { } camera)
            return;
        placedIn = Time.Frame;
        foreach (var bubble in all)
            bubble.FindPlace(camera);
        all.Sort(nearestFirst);
        for (var i = 0; i < all.Count; i++)
            all[i].KeepClearOfNearer(i);
    }

    // As if it hadn't moved up.
    private void FindPlace(Camera camera)
    {
        distance = Vector3.Distance(camera.Transform.Position, Transform.Position);
        var rect = (RectTransform)plate.Transform;
        var length = Math.Max(text.PreferredWidth, sender.PreferredWidth);
        var width = MathF.Ceiling(Beside + (length > widest ? Math.Min(widest, length / MathF.Ceiling(length / widest) * Uneven) : length + 1));
        if (width != rect.Width)
            rect.Width = width;
        var seen = rect.FindIn(camera);
        unit = seen.Height / Math.Max(1, rect.Rect.Height);
        place = seen with { X = seen.X - rect.AnchoredPosition.X * unit, Y = seen.Y - rect.AnchoredPosition.Y * unit };
        speaker = place.Centre.X;
        place = place with { X = Math.Clamp(place.X, Edge, Math.Max(Edge, Screen.Width - Edge - place.Width)) };
    }

    private void KeepClearOfNearer(int order)
    {
        if (place.Height <= 0)
            return;
        var lowest = place.Y;
        if (SeenBodies.FindHeadBefore(distance).Meet(place) is { Width: > 0, Height: > 0 } head)
            place = place with { Y = head.Top + Gap };
        for (var i = 0; i < order; i++)
        {
            if (all[i].place.Meet(place) is not { Width: > 0, Height: > 0 })
                continue;
            place = place with { Y = all[i].place.Top + Gap };
            i = -1; // there may be another
        }
        var isOverHead = false;
        if (place.Top > Screen.Height - Edge)
        {
            if (!isBelowEdge)
                widest = WidestBelowEdge;
            isBelowEdge = true; // as long as it is seen, or it would change to and fro
            place = place with { Y = Screen.Height - Edge - place.Height };
            isOverHead = SeenBodies.IsAnyHeadAt(place);
        }
        var rect = (RectTransform)plate.Transform;
        var moved = new Vector2(place.Centre.X - speaker, place.Y - lowest) / unit;
        if (Vector2.DistanceSquared(moved, rect.AnchoredPosition) > 0.25f)
            rect.AnchoredPosition = moved;
        var most = Math.Max(0, rect.Rect.Width / 2 - TailInset);
        var aside = Math.Clamp(-moved.X, -most, most);
        if (MathF.Abs(aside - tail.AnchoredPosition.X) > 0.5f)
            tail.AnchoredPosition = tail.AnchoredPosition with { X = aside };
        var (width, length) = (tail.Size.X * unit, tail.Size.Y * unit);
        tailPlace = new(place.Centre.X + aside * unit - width / 2, place.Y - length, width, length);
        var isCovered = NameInWorld.IsCovered(place);
        var isOutOfSight = speaker < 0 || speaker > Screen.Width || distance > SeenBodies.Farthest;
        // He has just written it, and the chat stands beside the talk.
        var isKnown = isOwn && NpcDialogPopup.Instance is not null;
        plate.Opacity = PlayerCharacterController.IsFighting || isKnown || isCovered || isOverHead || isOutOfSight ? 0 : 1;
        if (isCovered)
            widest = Widest; // long lines reach the bars in a small window
    }
}
