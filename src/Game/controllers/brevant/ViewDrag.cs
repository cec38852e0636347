using Engine.Devices;

namespace Torvane;

/// <summary>
/// With the mouse the view turns while its button is held or the weapon is aimed; the pointer then stays where it was.
/// Sticks and fingers turn it at any time.
/// </summary>
internal sealed class ViewDrag
{
    // Pixels that the mouse may move between press and release of a click.
    private const float ClickTolerance = 6;

    // Whoever lets the right button go sooner has clicked, and whoever moves the mouse by then turns the view.
    private const double HeldToAim = 0.25;

    private double _pressedAt;
    private float _turned;
    private bool _isPointerLocked;

    public bool IsHeld { get; private set; }

    public bool HasTurned => _turned > ClickTolerance;

    public bool IsHeldStill => IsHeld && !HasTurned && Time.UnscaledNow - _pressedAt >= HeldToAim;

    /// <summary>Turning the view with the same button isn't a click.</summary>
    public bool IsClick => Mouse.WentUp(MouseButton.Right) && !HasTurned;

    /// <summary>Letting the button go is no click any more.</summary>
    public void TakePress() => _turned = float.PositiveInfinity;

    /// <returns>Whether the view may turn in this frame.</returns>
    public bool Update(bool isResting, bool isAiming, BaseUISceneGameplay? screen)
    {
        // The way that led to where the button went down doesn't count yet.
        var isBeginning = InputManager.GetButtonDown("CameraRotate");
        if (isBeginning)
            (IsHeld, _turned, _pressedAt) = (screen?.TakesDrag() != true, 0, Time.UnscaledNow);
        IsHeld &= !isResting && InputManager.GetButton("CameraRotate");
        if (IsHeld && !isBeginning)
            _turned += Mouse.Move.Length();
        var mayTurn = !isResting && (_isPointerLocked || IsHeld && !isBeginning || Mouse.Move == Vector2.Zero);
        LockPointer(!isResting && (isAiming || IsHeld && HasTurned));
        return mayTurn;
    }

    public void ReleasePointer() => LockPointer(false);

    private void LockPointer(bool isLocked)
    {
        if (isLocked != _isPointerLocked)
            Mouse.IsLocked = _isPointerLocked = isLocked;
    }
}
