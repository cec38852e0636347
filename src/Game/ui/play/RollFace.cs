using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Rolling has a key of its own, and beside the hotkeys a face of its own: how long it waits, and whether something holds it back.</summary>
public sealed class RollFace : Component
{
    /// <summary>How much is seen of what can't be used now.</summary>
    public const float Faint = 0.4f;

    [Authored] private GameObject face = null!;
    [Authored] private UICharacterSkill skill = null!;

    private WidgetGroup group = null!;

    protected override void OnCreated() => group = face.GetOrAdd<WidgetGroup>();

    protected override void OnFrame()
    {
        // On a phone a button shows it. On a gamepad that writes or chooses, the one for it does that.
        var player = EnableForMobile.IsMobilePlatform() || Gamepads.AreUsed && Gamepads.Use != PadUse.Play ? null : GameInstance.PlayingCharacterEntity;
        if (skill.Skill is null && player.Exists())
            SetUp(player);
        var isKnown = player.Exists() && skill.Skill is { } roll && player.CachedData.Skills.GetValueOrDefault(roll) > 0;
        face.SetActive(isKnown);
        if (isKnown)
            group.Opacity = IsHeldBack(player!) ? Faint : 1;
    }

    // Or by words for which the same key means to go on.
    private bool IsHeldBack(BasePlayerCharacterEntity player) =>
        GameplayScreen.IsHeroHeld || skill.Skill is DodgeRollSkill roll && player.IsHeldBackFrom(roll, skill.Level);

    private void SetUp(BasePlayerCharacterEntity player)
    {
        foreach (var (known, level) in player.CachedData.Skills)
        {
            if (known is DodgeRollSkill)
                skill.Setup(new(known, level), player, -1);
        }
    }
}
