using Torvane;

namespace Brevant;

/// <summary>Says that a skill waits for its place.</summary>
public sealed class AimingHint : Component
{
    [Authored] private GameObject[] hints = [];

    protected override void OnFrame() => hints.SetActive(
        UICharacterHotkeys.UsingHotkey is not null
        && !EnableForMobile.IsMobilePlatform()
        && BasePlayerCharacterController.Singleton?.AreaSkillAimController is { IsAiming: true });
}
