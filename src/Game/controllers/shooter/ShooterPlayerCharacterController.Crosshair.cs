/*
 * Sizes the crosshair and passes recoil to the camera, both from CurrentCrosshairSetting. Attack
 * raises _updateAttackingCrosshair; the next parameterless UpdateCrosshair turns it into an
 * attacking step, and the call after that makes an attacked step unless another shot came.
 * Otherwise the size grows while moving and shrinks at rest, within the setting's limits.
 * UpdateRecoil scales the recoil by how the character moves.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>The crosshair is as wide as shots spread, and the view kicks with each.</summary>
public partial class ShooterPlayerCharacterController
{
    /// <summary>Its size shows the spread.</summary>
    public RectTransform? crosshairRect;

    // How much of the weapon's recoil comes through.
    public float recoilRateWhileMoving = 1.5f;
    public float recoilRateWhileSprinting = 2;
    public float recoilRateWhileWalking = 1;
    public float recoilRateWhileCrouching = 0.5f;
    public float recoilRateWhileCrawling = 0.5f;
    public float recoilRateWhileSwimming = 0.5f;

    private bool _updateAttackingCrosshair;
    private bool _updateAttackedCrosshair;

    public virtual CrosshairSetting CurrentCrosshairSetting { get; protected set; }

    public Vector2 CurrentCrosshairSize { get; protected set; }

    public virtual bool HideCrosshair { get; set; }

    public virtual void UpdateCrosshair()
    {
        var setting = CurrentCrosshairSetting;
        if (_updateAttackingCrosshair)
        {
            UpdateCrosshair(setting, true, setting.expandPerFrameWhileAttacking);
            (_updateAttackingCrosshair, _updateAttackedCrosshair) = (false, true);
        }
        else if (_updateAttackedCrosshair)
        {
            UpdateCrosshair(setting, true, setting.shrinkPerFrameWhenAttacked);
            _updateAttackedCrosshair = false;
        }
        else
        {
            // OnFrame calls this before it clears _movementState, so the state still holds last
            // frame's directions and jump.
            var isMoving = (_movementState & (Directions | MovementState.IsJump)) != 0;
            UpdateCrosshair(setting, false, isMoving ? setting.expandPerFrameWhileMoving : -setting.shrinkPerFrame);
        }
    }

    public virtual void UpdateCrosshair(CrosshairSetting setting, bool isAttack, float power)
    {
        if (!crosshairRect.Exists())
            return;
        // While a building is being placed the crosshair shows even if its setting or
        // HideCrosshair hides it.
        var isShown = !setting.hidden && !HideCrosshair || ConstructingBuildingEntity.Exists();
        if (crosshairRect.GameObject.ActiveSelf != isShown)
            crosshairRect.GameObject.SetActive(isShown);
        // The step is per frame and not scaled by time. With limits of 10 and 50, a size of 48 and
        // a shot's 8 stay at 56, but an ordinary step is cut to 50.
        var size = CurrentCrosshairSize + new Vector2(power);
        // A shot may go beyond; the next frames bring it back.
        if (!isAttack)
            size = new Vector2(Limit(size.X, setting), Limit(size.Y, setting));
        CurrentCrosshairSize = crosshairRect.Size = size;
    }

    public virtual void UpdateRecoil()
    {
        var setting = CurrentCrosshairSetting;
        var rate = GetRecoilRate(PlayingCharacterEntity!);
        // With recoilX 2, recoilY 4 and a rate of 1.5, the camera gets 6 for y and a random value
        // between -3 and 3 for x, so shots stray to either side.
        var (x, y) = (setting.recoilX * rate, setting.recoilY * rate);
        if (x > 0 || y > 0)
            CacheGameplayCameraController.Recoil(y, SharedRandom.Range(-x, x));
    }

    private static float Limit(float spread, CrosshairSetting setting) =>
        spread < setting.minSpread ? setting.minSpread : spread > setting.maxSpread ? setting.maxSpread : spread;

    private float GetRecoilRate(BasePlayerCharacterEntity character)
    {
        var extra = character.ExtraMovementState;
        // Without a direction, posture alone decides, so someone floating still in water doesn't
        // get the swimming rate.
        if ((_movementState & Directions) == 0)
        {
            return extra switch
            {
                ExtraMovementState.IsCrawling => recoilRateWhileCrawling,
                ExtraMovementState.IsCrouching => recoilRateWhileCrouching,
                _ => 1,
            };
        }
        if (character.MovementState.HasFlag(MovementState.IsUnderWater))
            return recoilRateWhileSwimming;
        return extra switch
        {
            ExtraMovementState.IsWalking => recoilRateWhileWalking,
            ExtraMovementState.IsSprinting => recoilRateWhileSprinting,
            _ => recoilRateWhileMoving,
        };
    }
}
