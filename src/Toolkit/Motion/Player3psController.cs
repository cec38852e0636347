using Brevant;
using Engine.Devices;

namespace Toolkit;

/// <summary>
/// A character seen from behind or through its own eyes. In each frame a derived class passes on the player's input and
/// then calls <see cref="Process"/>. The camera is a child of the character.
/// </summary>
public abstract partial class Player3psController : BaseCharacterMoveController
{
    public const float MinCameraAngle = -10;
    public const float MaxCameraAngle = 80;
    public const float MinCameraZoom = 0.25f;
    public const float MaxCameraZoom = 1;
    public const float MinFpsAngle = -80;
    public const float MouseSensitive = 2;
    public const float MouseScrollSensitive = 10;

    protected bool isFirstPerson;
    protected bool isFocus;

    /// <summary>Without a mouse there is no pointer to hide.</summary>
    public bool IsMobile { get; set; }

    public override void Init(BasePhysicalData physicalData)
    {
        base.Init(physicalData);
        cameraTransform = physicalData.MainCameraTransform;
        if (cameraTransform.GameObject.Get<FollowCamera>() is { } follower)
        {
            (offsetFocus, offsetPosition) = (follower.offsetFocus, follower.offsetPosition);
            cameraLength = 1;
            maxCameraLength = Vector3.Distance(offsetFocus, offsetPosition);
            follower.Remove();
        }
        isFocus = true;
        minAngle = MinFpsAngle;
        previousMouseDelta = Vector2.Zero;
    }

    public override void Process(float deltaTime)
    {
        base.Process(deltaTime);
        IsMoving = false;
        rawDirection = Vector3.Zero;
    }

    /// <summary>The run begins in the next step.</summary>
    public override void StartMove(Vector3 position, Vector3 direction)
    {
        IsMoving = true;
        this.direction = direction;
        UpdateBodyTurn();
    }

    public override void OnFocus(bool focus)
    {
        if (focus)
            OnFocus();
        else
            OnUnFocus();
    }

    public virtual void OnFocus() => SetFocus(true);

    public virtual void OnUnFocus() => SetFocus(false);

    public virtual void OnForward() => Go(physicalData.BaseTransform.Forward);

    public virtual void OnLeft() => Go(-physicalData.BaseTransform.Right);

    public virtual void OnRight() => Go(physicalData.BaseTransform.Right);

    public virtual void OnDown() => Go(-physicalData.BaseTransform.Forward);

    public virtual void UpdateBodyTurn()
    {
        if (isFirstPerson)
            CameraFirstPersonPosition();
        else
            physicalData.ModelTransform.Face(direction);
    }

    private void Go(Vector3 way)
    {
        rawDirection += way;
        direction = rawDirection.Normalized();
        IsMoving = true;
        UpdateBodyTurn();
    }

    private void SetFocus(bool focus)
    {
        isFocus = focus;
        if (!IsMobile)
            (Mouse.IsPointerVisible, Mouse.IsLocked) = (!focus, focus);
    }
}
