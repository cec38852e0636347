using Engine.Devices;
using Engine.Pictures;
using Engine.Space;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A press on the big map sends the player there and marks the place.</summary>
public partial class CameraMapNavigator : Component, IPointerDown
{
    private const float SameSpot = 9.99999944e-11f;

    // Nearer than this one gets there.
    private const float StepAside = 2;

    // Into a pond or onto a roof one goes as near as one can.
    private const float LongestWayAside = 30;

    private static PlayerCharacterController? controller;

    public RectTransform? mapImage;

    /// <summary>Stands on the map where the player goes, else where whoever is chosen in the list is found.</summary>
    public RectTransform? pin;

    /// <summary>Its button leads to the pin or to somebody of the list: to what the player pointed at last.</summary>
    public MapEntityDetector? list;

    /// <summary>A press on one of them leads to where one arrives there, not to what lies below the letters.</summary>
    public MapNames? names;

    /// <summary>A press on a pin means whoever or whatever it stands for, not the ground behind its head.</summary>
    [Authored] private MapPins? pins;

    [RunTime] public Camera? mapCamera;

    private readonly PopupPlace<NavigatorPopup> navigatorPopup = new();
    private NavigatorObject? navigatorObject;
    private Vector3 currentPosition;
    private Vector2 screenPosition;
    private Vector3 meant; // what the player pressed

    public void Initialized() => mapCamera = Scenes.FindFirst<BigMap>()?.CameraObject?.Get<Camera>();

    public void OnMapClick()
    {
        if (MapPlane.IsFlat)
        {
            if (mapImage?.Contains(screenPosition) == true && BaseGameNetworkManager.CurrentMapInfo is { } map)
                CreateNavigatorPerfab(FindFlatPlace(mapImage.Rect, mapImage.ToLocalPoint(screenPosition), map)).Forget();
            return;
        }
        if (mapImage is null || mapCamera is null)
        {
            Log.Error(mapImage is null ? "mapImage is null" : "mapCamera is null");
            return;
        }
        if (!mapImage.Contains(screenPosition))
            return;
        if (pins?.FindPlaceAt(screenPosition) is { } pinned && list?.TravelTo(pinned) == true)
        {
            ClearNavigator();
            return;
        }
        var place = meant = FindPlace(mapImage, mapCamera);
        if (names?.FindPlaceAt(screenPosition) is { } named)
        {
            meant = MapPlane.Across(named.at.X, named.at.Y);
            var goal = named.landing != default && GameInstance.PlayingCharacterEntity is { } player && player.MovementState.Has(MovementState.IsUnderWater)
                ? named.landing
                : named.Goal;
            place = Errand.FindGround(MapPlane.Across(goal.X, goal.Y));
        }
        if (Navigation.NearestPoint(place, StepAside, out _))
            CreateNavigatorPerfab(place).Forget();
        else if (Navigation.NearestPoint(place, LongestWayAside, out var nearest))
            CreateNavigatorPerfab(nearest).Forget();
        else
            ClientGenericActions.Tell(LocalizeManager.Instance.GetText("TEXT_NO_WAY_THERE"));
    }

    public async Task CreateNavigatorPerfab(Vector3 clickPosition)
    {
        if (mapImage is not null && BaseGameNetworkManager.CurrentMapInfo is { } map)
            pin?.LocalPosition = UIMinimapRenderer.Locate(map, clickPosition, mapImage.Rect.Size);
        // Whoever was stopped on his way there sets out again.
        if (Vector3.DistanceSquared(clickPosition, currentPosition) < SameSpot && navigatorObject.Exists() && Errand.IsOnTheWay)
        {
            ClearNavigator();
            return;
        }
        currentPosition = clickPosition;
        list?.LeadToPin(clickPosition);
        // Meanwhile another place may have been pressed, or this one again.
        if (await navigatorPopup.Open() is not { } popup || clickPosition != currentPosition)
            return;
        if (navigatorObject.Exists())
        {
            navigatorObject.Transform.Position = clickPosition;
        }
        else if (popup.CreateNavigatorObject(clickPosition, ENavigatorType.PIN_MAP) is { } marker)
        {
            navigatorObject = marker;
            marker.EndsWithWay = true;
            popup.AddNewTarget(marker, ENavigatorType.PIN_MAP);
        }
        if (controller.Exists())
            controller.MoveTo(Errand.FindOwnSpot(clickPosition), drawPath: true);
        (controller as BrevantCharacterController)?.SendFor(meant);
        navigatorObject?.SetCallbackOnReachNavigator(ClearNavigator);
    }

    /// <summary>For the button of the list.</summary>
    public void GoThere()
    {
        if (list is not { LeadsToPin: true })
            ClearNavigator();
        list?.OnClickTravel();
        if (list is { LeadsToPin: true })
            (controller as BrevantCharacterController)?.SendFor(meant);
    }

    /// <summary>For the button beside where he is going.</summary>
    public void StopThere()
    {
        ClearNavigator();
        Errand.Stop();
    }

    public void ClearNavigator()
    {
        currentPosition = Vector3.Zero;
        if (navigatorObject.Exists())
            navigatorObject.DestroySelf();
    }

    protected override void OnCreated()
    {
        if (!controller.Exists())
            controller = BasePlayerCharacterController.Singleton as PlayerCharacterController;
    }

    protected override void OnEnabled()
    {
        if (!navigatorObject.Exists())
            list?.ForgetPin();
    }

    protected override void OnFrame()
    {
        var chosen = navigatorObject.Exists() ? null : list?.Chosen;
        pin?.GameObject.SetActive(navigatorObject.Exists() || chosen is not null);
        if (chosen is { } place && mapImage is not null && BaseGameNetworkManager.CurrentMapInfo is { } map)
            pin?.LocalPosition = UIMinimapRenderer.Locate(map, place, mapImage.Rect.Size);
    }

    // Once, however long it's held, and not for what lies over the map.
    void IPointerDown.OnPointerDown(PointerEvent pointer)
    {
        if (pointer.Button != MouseButton.Left)
            return;
        screenPosition = pointer.Position;
        OnMapClick();
    }

    /// <summary>A flat map has no camera above it; its picture keeps its shape in the middle of the image.</summary>
    public static Vector3 FindFlatPlace(Rectangle area, Vector2 pressed, BaseMapInfo map)
    {
        var away = pressed - new Vector2(area.X + area.Width / 2, area.Y + area.Height / 2);
        var half = new Vector2(map.MinimapBoundsWidth, map.MinimapBoundsLength) / 2;
        away = Vector2.Clamp(away * (2 * Math.Max(half.X, half.Y) / Math.Min(area.Width, area.Height)), -half, half);
        return map.MinimapPosition + new Vector3(away, 0);
    }

    // The map stands upright on the image, as the camera sees it.
    private Vector3 FindPlace(RectTransform image, Camera camera)
    {
        var area = image.Rect;
        var local = image.ToLocalPoint(screenPosition);
        var u = Math.Clamp((local.X - area.X) / area.Width, 0, 1);
        var v = Math.Clamp((local.Y - area.Y) / area.Height, 0, 1);
        var eye = camera.Transform.Position;
        var height = camera.OrthographicSize;
        var width = height * camera.Aspect;
        var above = new Vector3(eye.X - width + u * 2 * width, eye.Y, eye.Z - height + v * 2 * height);
        return Physics.Raycast(above, -Vector3.UnitY, float.MaxValue, out var hit, Physics.DefaultLayers) ? hit.Point : above;
    }
}
