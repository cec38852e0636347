using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Says that a skill waits for its place, and that its own key aims it at the foe: whoever has just pressed it for the first
/// time would think that nothing happened.
/// </summary>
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
        // What is used from a panel has no key.
        var hasFoe = aimed is not (null or { key: 0, buttonName: "" }) && aimed.HasFoe;
        if (hasFoe && !atFoe.ActiveSelf)
            atFoeKey.Show(aimed!.buttonName, KeyRow.NameOf(aimed.key));
        atFoe.SetActive(hasFoe);
    }
}
