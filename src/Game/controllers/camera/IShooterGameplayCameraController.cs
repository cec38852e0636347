/*
 * Adds aim assist and recoil to the gameplay camera. In ShooterGameplayCameraController the four
 * switches for kinds of target count only when Init builds the layer mask, while speeds, radius
 * and angle go straight to the controls.
 */
namespace Torvane;

/// <summary>A gameplay camera that helps with aiming and kicks when a weapon does.</summary>
public partial interface IShooterGameplayCameraController : IGameplayCameraController
{
    bool EnableAimAssist { get; set; }

    bool EnableAimAssistX { get; set; }

    bool EnableAimAssistY { get; set; }

    bool AimAssistPlayer { get; set; }

    bool AimAssistMonster { get; set; }

    bool AimAssistBuilding { get; set; }

    bool AimAssistHarvestable { get; set; }

    float AimAssistRadius { get; set; }

    float AimAssistXSpeed { get; set; }

    float AimAssistYSpeed { get; set; }

    float AimAssistMaxAngleFromFollowingTarget { get; set; }

    float CameraRotationSpeedScale { get; set; }

    void Recoil(float x, float y);
}
