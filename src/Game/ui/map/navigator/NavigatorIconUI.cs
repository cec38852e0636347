using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Shows on the screen where a target is and how far; at the edge with an arrow.</summary>
public partial class NavigatorIconUI : Component
{
    public Image? navigatorIcon;
    public Image? arrowDirectionIcon;
    public Label? distanceText;
    public List<ArrowDirection> arrowDirection = [];

    private float limitedDistance = -1;
    private int shownDistance = -1;

    public float LimitedDistance => limitedDistance;

    public void SetLimitedDistance(float distance) => limitedDistance = distance;

    public void SetIcon(NavaigtorTypeIconData? data)
    {
        navigatorIcon?.Sprite = data?.Sprite;
        navigatorIcon?.Colour = data?.Color ?? Colour.White;
    }

    public void SetDistanceText(float distance)
    {
        var metres = (int)MathF.Round(distance, MidpointRounding.AwayFromZero);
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

    public Transform? GetArrowDirection(EDirection direction) => arrowDirection.Find(entry => entry.Direction == direction)?.Transform;

    public void HideArrow() => arrowDirectionIcon?.GameObject.SetActive(false);

    public partial class ArrowDirection
    {
        public EDirection Direction;
        public Transform? Transform;
    }
}
