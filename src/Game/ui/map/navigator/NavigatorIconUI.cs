using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Shows on the screen where a target is and how far; at the edge with an arrow.</summary>
public partial class NavigatorIconUI : Component, IPointerClick
{
    private const float LeftAfterSecond = 0.0005f;

    private const float SmallMove = 10;

    // Of the picture's width.
    private const float WidestGlide = 0.25f;

    // Farther from its goal it would seem to mean something else. At the edge it stays until there is more room.
    private const float MostAside = 64;
    private const float LeastAside = 40;

    // From its middle, with the distance and an arrow at any side.
    private static readonly Rectangle room = new(-44, -50, 88, 90);

    // Without an arrow.
    private static readonly Rectangle bareRoom = new(-44, -32, 88, 60);

    // With the arrow at its left or right.
    private static readonly Rectangle roomInColumn = new(-36, -32, 72, 60);

    public Image? navigatorIcon;
    public NumberedPin? pin;
    public Image? arrowDirectionIcon;
    public Label? distanceText;

    /// <summary>The text and what it stands on.</summary>
    public GameObject? distance;

    public List<ArrowDirection> arrowDirection = [];

    /// <summary>All that is seen of it.</summary>
    public RectTransform? face;
    public WidgetGroup? look;

    private float limitedDistance = -1;
    private int shownDistance = -1;

    // How far what is seen stands from the place that it shows.
    private Vector3 shift;
    private Vector3 seen;

    // How high it is to stand.
    private float goal;

    // To which side one turns for what can't be seen.
    private int side;
    private Transform? leadsTo;

    public float LimitedDistance => limitedDistance;

    /// <summary>On the screen, with the distance below it.</summary>
    public Rectangle Place =>
        face?.WorldRect is { } sign ? new(sign.X - sign.Width, sign.Y - sign.Height * 0.6f, sign.Width * 3, sign.Height * 1.6f) : default;

    // Between the middles of two signs at the edge.
    private const float Apart = 64;

    /// <summary>What other signs keep out of, whatever they point at: the smallest of them comes as near as it may.</summary>
    internal Rectangle OwnRoom
    {
        get
        {
            var (unit, at, own) = (Canvas.ScreenScale, face!.Position, side != 0 ? roomInColumn : room);
            var (below, above) = (Apart - roomInColumn.Top, Apart + roomInColumn.Y);
            return new(at.X + own.X * unit, at.Y - below * unit, own.Width * unit, (below + above) * unit);
        }
    }

    /// <summary>False if everything is covered.</summary>
    public bool HasRoom { get; private set; }

    public void SetLimitedDistance(float distance) => limitedDistance = distance;

    /// <summary>What its target is called by those who look for such things. None: it's the only one.</summary>
    public string? Kind { get; set; }

    /// <summary>The player has put it there himself.</summary>
    public bool IsOwnPin { get; private set; }

    public void SetIcon(NavaigtorTypeIconData? data)
    {
        IsOwnPin = data?.NavigatorType == ENavigatorType.PIN_MAP;
        pin?.IsBlank = IsOwnPin;
        navigatorIcon?.Sprite = data?.Sprite;
        navigatorIcon?.Colour = data?.Color ?? Colour.White;
    }

    public void SetDistanceText(int metres)
    {
        if (metres == shownDistance)
            return;
        shownDistance = metres;
        distanceText?.Text = DistanceText.TellMetres(metres);
    }

    public void SetArrowPositon(EDirection direction)
    {
        arrowDirectionIcon?.GameObject.SetActive(true);
        if (GetArrowDirection(direction) is { } anchor)
            arrowDirectionIcon?.Transform.SetPose(anchor.Position, anchor.Rotation);
    }

    public Transform? GetArrowDirection(EDirection direction)
    {
        foreach (var entry in arrowDirection)
        {
            if (entry.Direction == direction)
                return entry.Transform;
        }
        return null;
    }

    public void Show(bool hasRoomForWords)
    {
        look?.Opacity = 1;
        distance?.SetActive(hasRoomForWords);
    }

    /// <summary>Half a sign behind a list says nothing.</summary>
    public void Hide()
    {
        look?.Opacity = 0;
        LeadTo(null);
    }

    /// <summary>A click on the sign goes there. Without a place it's one on whatever lies behind.</summary>
    public void LeadTo(Transform? place)
    {
        leadsTo = place;
        look?.TakesPointer = place is not null;
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == MouseButton.Left && leadsTo.Exists())
            Errand.GoTo(leadsTo);
    }

    /// <summary>
    /// It stands over what can be seen, without an arrow. All else has it at the edge to which one has to turn, below other signs there,
    /// and its arrow points outwards.
    /// </summary>
    /// <returns>Whether it had to be moved.</returns>
    public bool KeepReadable(bool isBehind)
    {
        if (face is null)
            return false;
        var (unit, at, shown, before) = (Canvas.ScreenScale, Transform.Position, new Vector2(face.Position.X, face.Position.Y), side);
        var place = new Vector2(at.X, at.Y);
        Vector2? found = null;
        if (isBehind)
            ChooseSide(at.X);
        else
            side = at.X <= 0 ? -1 : at.X >= Screen.Width ? 1 : 0;
        var edge = side != 0 ? 0 : at.Y >= Screen.Height ? 1 : at.Y < FreeRoom.FootOfColumns * unit ? -1 : 0;
        if (side == 0)
        {
            var own = Scale(edge == 0 ? bareRoom : room, unit);
            found = FreeRoom.FindAboveHero(place, own);
            if (found is null && (found = FreeRoom.FindNearest(place, shown, own)) is { } free && edge == 0
                && Vector2.Distance(free, place) > (before == 0 ? MostAside : LeastAside) * unit)
                side = at.X < Screen.Width / 2 ? -1 : 1; // a list hides it
        }
        if (side != 0)
            found = FreeRoom.FindInColumn(side > 0, Scale(roomInColumn, unit));
        HasRoom = found is not null;
        var kept = found is { } seen ? at with { X = seen.X, Y = seen.Y } : at;
        face.Position = kept;
        goal = kept.Y;
        if (side != 0)
            SetArrowPositon(side > 0 ? EDirection.Left : EDirection.Right);
        else if (edge != 0 && MathF.Abs(at.Y - kept.Y) > SmallMove)
            SetArrowPositon(edge < 0 ? EDirection.Top : EDirection.Down);
        else
            arrowDirectionIcon?.GameObject.SetActive(false);
        return kept != Transform.Position;
    }

    private static Rectangle Scale(Rectangle place, float unit) => new(place.X * unit, place.Y * unit, place.Width * unit, place.Height * unit);

    /// <summary>
    /// It never jumps to where it has to stand, except from behind a list and across the picture, where it would point at all that it
    /// passes. At the edge it glides along the window, else along with its goal.
    /// </summary>
    public void Glide(bool isNew)
    {
        if (face is null)
            return;
        var wanted = face.Position;
        var from = side != 0 ? seen : Transform.Position + shift;
        if (!isNew && MathF.Abs(wanted.X - from.X) < Screen.Width * WidestGlide && Vector3.DistanceSquared(from, wanted) >= 1)
        {
            face.Position = Vector3.Lerp(wanted, from, MathF.Pow(LeftAfterSecond, Time.Delta));
            if (FreeRoom.IsCovered(Place))
                face.Position = wanted;
        }
        Keep();
    }

    /// <summary>Two that glide to their places below each other don't cover each other on the way, nor what can just still be seen there.</summary>
    internal void KeepOff(NavigatorIconUI other)
    {
        var apart = Apart * Canvas.ScreenScale;
        if (face is null || other.face is null || side == 0 || !IsInColumnOf(other) || MathF.Abs(face.Position.Y - other.face.Position.Y) >= apart)
            return;
        face.Position = face.Position with { Y = other.face.Position.Y + (goal > other.goal ? apart : -apart) };
        if (FreeRoom.IsCovered(Place))
            face.Position = face.Position with { Y = goal };
        Keep();
    }

    private bool IsInColumnOf(NavigatorIconUI other) => other.side == side
        || other.side == 0 && MathF.Abs(face!.Position.X - other.face!.Position.X) < roomInColumn.Width * Canvas.ScreenScale;

    private void Keep() => (seen, shift) = (face!.Position, face.Position - Transform.Position);

    // It doesn't jump to and fro while the target is straight behind.
    private void ChooseSide(float x)
    {
        var fromMiddle = x / Screen.Width - 0.5f;
        if (side == 0 || MathF.Abs(fromMiddle) > 0.1f)
            side = fromMiddle < 0 ? -1 : 1;
    }

    public partial class ArrowDirection
    {
        public EDirection Direction;
        public Transform? Transform;
    }
}
