using Engine.Pictures;

namespace Torvane;

/// <summary>Aiming over the shoulder. The controller does it all; this only says how.</summary>
public partial class AimWeaponAbility : BaseWeaponAbility
{
    /// <summary>Where on the screen the aim starts, 0 to 1 each way.</summary>
    public Vector3 viewPointRay = new(0.5f, 0.5f, 0);
    public Vector3 shoulderViewOffset = new(1, 0, -1.64f);
    public Sprite? aimCrosshair;

    public Vector3 ViewPointRay => viewPointRay;

    public Vector3 ShoulderViewOffset => shoulderViewOffset;

    public Sprite? AimCrosshair => aimCrosshair;

    public override void OnPreActivate() { }

    public override WeaponAbilityState UpdateActivation(WeaponAbilityState state, float deltaTime) =>
        WeaponAbilityState.Activated;

    public override void OnPreDeactivate() { }
}
