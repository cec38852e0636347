using Torvane;

namespace Brevant;

/// <summary>Says that a skill waits for its place, and that its own key aims it at the foe.</summary>
public sealed class AimingHint : Component
{
    [Authored] private GameObject[] hints = [];
    [Authored] private GameObject atFoe = null!;
    [Authored] private KeyCap atFoeKey = null!;

    protected override void OnFrame()
    {
        var aimed = !EnableForMobile.IsMobilePlatform() && BasePlayerCharacterController.Singleton?.AreaSkillAimController is { IsAiming: true }
            ? UICharacterHotkeys.UsingHotkey
            : null;
        hints.SetActive(aimed is not null);
        var hasFoe = aimed?.FindPlaceOfFoe() is not null;
        if (hasFoe && !atFoe.ActiveSelf)
            atFoeKey.Show(aimed!.buttonName, KeyRow.NameOf(aimed.key));
        atFoe.SetActive(hasFoe);
    }
}
