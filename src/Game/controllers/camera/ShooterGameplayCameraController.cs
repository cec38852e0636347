/*
 * Narrows aim assist in two stages. Init gives the controls a layer mask made from the four target
 * switches, and registers this object as the listener whose AvoidAimAssist can turn down single
 * hits. Setup belongs after Init, because it writes the starting direction to the controls that
 * Init makes.
 */
using Engine.Space;

namespace Torvane;

/// <summary>Helps to aim at whom the player may hurt.</summary>
public partial class ShooterGameplayCameraController : DefaultGameplayCameraController, IShooterGameplayCameraController, IAimAssistAvoidanceListener
{
    public bool EnableAimAssist { get => CameraControls?.enableAimAssist ?? false; set => CameraControls?.enableAimAssist = value; }

    public bool EnableAimAssistX { get => CameraControls?.enableAimAssistX ?? false; set => CameraControls?.enableAimAssistX = value; }

    public bool EnableAimAssistY { get => CameraControls?.enableAimAssistY ?? false; set => CameraControls?.enableAimAssistY = value; }

    // These choose the layers when the camera is made.
    public bool AimAssistPlayer { get => aimAssistPlayer; set => aimAssistPlayer = value; }

    public bool AimAssistMonster { get => aimAssistMonster; set => aimAssistMonster = value; }

    public bool AimAssistBuilding { get => aimAssistBuilding; set => aimAssistBuilding = value; }

    public bool AimAssistHarvestable { get => aimAssistHarvestable; set => aimAssistHarvestable = value; }

    public float AimAssistRadius { get => CameraControls?.aimAssistRadius ?? 0; set => CameraControls?.aimAssistRadius = value; }

    public float AimAssistXSpeed { get => CameraControls?.aimAssistXSpeed ?? 0; set => CameraControls?.aimAssistXSpeed = value; }

    public float AimAssistYSpeed { get => CameraControls?.aimAssistYSpeed ?? 0; set => CameraControls?.aimAssistYSpeed = value; }

    public float AimAssistMaxAngleFromFollowingTarget
    {
        get => CameraControls?.aimAssistMaxAngleFromFollowingTarget ?? 0;
        set => CameraControls?.aimAssistMaxAngleFromFollowingTarget = value;
    }

    public float CameraRotationSpeedScale
    {
        get => CameraControls?.rotationSpeedScale ?? 0;
        set => CameraControls?.rotationSpeedScale = value;
    }

    public void Recoil(float x, float y) => CameraControls?.Recoil(x, y);

    public override void Init()
    {
        base.Init();
        // The base finds no template in this case, so there is nothing to wire up.
        if (!CameraControls.Exists())
            return;
        CameraControls.AimAssistAvoidanceListener = this;
        CameraControls.aimAssistLayerMask = GetAimAssistLayerMask();
    }

    /// <summary>Before its first frame the camera still takes the character's direction.</summary>
    public override void Setup(BasePlayerCharacterEntity characterEntity)
    {
        base.Setup(characterEntity);
        if (characterEntity.Exists())
            CameraControls?.startYRotation = characterEntity.EntityTransform.Euler.Y;
    }

    /// <summary>
    /// Sets one bit for each wanted layer. With only players and monsters switched on, on layers 8
    /// and 9, the mask is 256 | 512 = 768. With all four off it is 0 and matches no layer. Needs
    /// the GameInstance to be there already.
    /// </summary>
    public virtual int GetAimAssistLayerMask()
    {
        var instance = GameInstance.Singleton;
        return (aimAssistPlayer ? 1 << instance.playerLayer : 0)
            | (aimAssistMonster ? 1 << instance.monsterLayer : 0)
            | (aimAssistBuilding ? 1 << instance.buildingLayer : 0)
            | (aimAssistHarvestable ? 1 << instance.harvestableLayer : 0);
    }

    /// <summary>
    /// True means that the hit is passed over: it has no damageable entity, or that is the player's
    /// own, dead, or not to be hurt by the player. The order counts, since the type test must
    /// succeed before the entity is asked anything, and the player must exist before GetInfo is
    /// called. While no character is set up, every hit is passed over.
    /// </summary>
    public bool AvoidAimAssist(Hit hit) =>
        hit.GameObject.Get<IGameEntity>()?.Entity is not DamageableEntity entity
        || entity == PlayerCharacterEntity
        || entity.IsDead()
        || !PlayerCharacterEntity.Exists()
        || !entity.CanReceiveDamageFrom(PlayerCharacterEntity.GetInfo());
}
