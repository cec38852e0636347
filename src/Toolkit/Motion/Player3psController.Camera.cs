using Engine.Widgets;

namespace Toolkit;

public abstract partial class Player3psController
{
    private const float Smallest = 0.01f;

    protected Transform cameraTransform = null!;

    /// <summary>What the camera looks at, from the character's place.</summary>
    protected Vector3 offsetFocus;

    /// <summary>Where it hangs, seen from behind.</summary>
    protected Vector3 offsetPosition;

    /// <summary>A share of <see cref="maxCameraLength"/>.</summary>
    protected float cameraLength;

    protected float maxCameraLength;
    protected float cameraAngle;
    protected float minAngle;
    protected Vector3 firstPersonLocalOffset;
    protected Transform? firstPersonCameraTransform;

    private Vector2 previousMouseDelta;

    private Vector3 FocusPoint => physicalData.BaseTransform.Position + offsetFocus;

    /// <summary>The character turns with the camera, but its model goes on facing where it did.</summary>
    public void CameraRotation(Vector2 deltaPosition)
    {
        if (!isFocus || Focus.Current.Exists())
            return;
        if (MathF.Abs(deltaPosition.X) > Smallest)
        {
            HorizontalTurn(MouseSensitive * deltaPosition.X);
            physicalData.ModelTransform.Turn(-MouseSensitive * deltaPosition.X);
        }
        if (MathF.Abs(deltaPosition.Y) > Smallest)
        {
            cameraAngle = Math.Clamp(cameraAngle - MouseSensitive * deltaPosition.Y, minAngle, MaxCameraAngle);
            PlaceCamera();
        }
        UpdateBodyTurn();
        previousMouseDelta = deltaPosition;
    }

    /// <summary>Above 0 it moves away.</summary>
    public void Zoom(float value)
    {
        if (!isFocus || isFirstPerson || MathF.Abs(value) <= float.Epsilon)
            return;
        cameraLength = Math.Clamp(cameraLength + value * MouseScrollSensitive * Time.Delta * 2, MinCameraZoom, MaxCameraZoom);
        offsetPosition = offsetFocus - (offsetFocus - offsetPosition).Normalized() * (maxCameraLength * cameraLength);
        PlaceCamera();
    }

    public void InitFirstPersonCameraPosition(Transform fpsCameraTransform, float heightRatio)
    {
        cameraTransform.Position = fpsCameraTransform.Position with { Y = cameraTransform.Position.Y * heightRatio };
        firstPersonLocalOffset = cameraTransform.LocalPosition;
        firstPersonCameraTransform = fpsCameraTransform;
    }

    public virtual void OnChangeView()
    {
        isFirstPerson = !isFirstPerson;
        if (isFirstPerson)
        {
            minAngle = MinFpsAngle;
            cameraTransform.Position = FocusPoint;
            if (firstPersonCameraTransform is not { GameObject.IsDestroyed: false })
                return;
        }
        else
        {
            minAngle = MinCameraAngle;
            cameraTransform.LocalPosition = offsetPosition;
            cameraTransform.LookAt(FocusPoint);
        }
        CameraRotation(previousMouseDelta);
    }

    /// <summary>At the eyes, which go up and down with the model but not to the sides.</summary>
    public virtual void CameraFirstPersonPosition()
    {
        if (firstPersonCameraTransform is not { GameObject.IsDestroyed: false })
        {
            cameraTransform.Position = FocusPoint;
            return;
        }
        cameraTransform.Position = firstPersonCameraTransform.Position;
        if (state.Current != CharacterMoveState.Landing)
            cameraTransform.LocalPosition = firstPersonLocalOffset with { Y = cameraTransform.LocalPosition.Y };
    }

    private void PlaceCamera()
    {
        cameraTransform.LocalPosition = offsetPosition;
        cameraTransform.LookAt(FocusPoint);
        cameraTransform.TurnAbout(FocusPoint, cameraTransform.Right, cameraAngle);
    }
}
