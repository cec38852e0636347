using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Rolling has a key of its own, and beside the hotkeys a face of its own: how long it waits, and whether there is breath for it.</summary>
public sealed class RollFace : Component
{
    private const float Faint = 0.4f;

    [Authored] private GameObject face = null!;
    [Authored] private UICharacterSkill skill = null!;

    private WidgetGroup group = null!;

    protected override void OnCreated() => group = face.GetOrAdd<WidgetGroup>();

    protected override void OnFrame()
    {
        var player = GameInstance.PlayingCharacterEntity;
        var isShown = player.Exists()
            && !EnableForMobile.IsMobilePlatform() // there a button shows it
            && BasePlayerCharacterController.Singleton is BrevantCharacterController controller
            && controller.CanDodgeRoll();
        face.SetActive(isShown);
        if (!isShown)
            return;
        if (skill.Skill is null)
            SetUp(player!);
        group.Opacity = player!.CurrentStamina < skill.Skill?.GetTotalConsumeStamina(skill.Level, player) ? Faint : 1;
    }

    private void SetUp(BasePlayerCharacterEntity player)
    {
        foreach (var (known, level) in player.CachedData.Skills)
        {
            if (known is DodgeRollSkill)
                skill.Setup(new(known, level), player, -1);
        }
    }
}
