using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Shows on the screen where a target is and how far; at the edge with an arrow.</summary>
public partial class NavigatorIconUI : Component, IPointerClick
{
    private const float LeftAfterSecond = 0.0005f;

    private const float SmallMove = 10;

    // From its middle, with the distance and an arrow at any side.
    private static readonly Rectangle room = new(-44, -50, 88, 90);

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

    // To which side one turns for what lies behind.
    private int side;
    private bool isInColumn;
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
            var (unit, at, own) = (Canvas.ScreenScale, face!.Position, isInColumn ? roomInColumn : room);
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
        distanceText?.Text = $"{metres} M";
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
    /// What is seen stands beside whatever covers its place, and an arrow points there then. For what is out of sight it stands at the
    /// side to which one has to turn.
    /// </summary>
    /// <returns>Whether it had to be moved.</returns>
    public bool KeepReadable(bool isBehind)
    {
        if (face is null)
            return false;
        var (unit, at, shown) = (Canvas.ScreenScale, Transform.Position, new Vector2(face.Position.X, face.Position.Y));
        if (!isBehind)
            side = at.X <= 0 ? -1 : at.X >= Screen.Width ? 1 : 0;
        else
            ChooseSide(at.X);
        isInColumn = side != 0;
        var found = isInColumn ? FreeRoom.FindInColumn(side > 0, shown, Scale(roomInColumn, unit)) : FreeRoom.FindNearest(new(at.X, at.Y), shown, Scale(room, unit));
        HasRoom = found is not null;
        var kept = found is { } free ? at with { X = free.X, Y = free.Y } : at;
        face.Position = kept;
        var way = at - kept;
        if (isInColumn)
            SetArrowPositon(side > 0 ? EDirection.Left : EDirection.Right);
        else if (MathF.Abs(way.X) > MathF.Max(SmallMove, MathF.Abs(way.Y)))
            SetArrowPositon(way.X < 0 ? EDirection.Right : EDirection.Left);
        else if (MathF.Abs(way.Y) > SmallMove)
            SetArrowPositon(way.Y < 0 ? EDirection.Top : EDirection.Down);
        else
            arrowDirectionIcon?.GameObject.SetActive(false);
        return kept != Transform.Position;
    }

    private static Rectangle Scale(Rectangle place, float unit) => new(place.X * unit, place.Y * unit, place.Width * unit, place.Height * unit);

    /// <summary>It never jumps to where it has to stand.</summary>
    public void Glide(bool isNew)
    {
        if (face is null)
            return;
        var wanted = face.Position - Transform.Position;
        shift = isNew || Vector3.DistanceSquared(shift, wanted) < 1 ? wanted : Vector3.Lerp(wanted, shift, MathF.Pow(LeftAfterSecond, Time.Delta));
        face.Position = Transform.Position + shift;
    }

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
