using Torvane;

namespace Brevant;

/// <summary>All that one hit of a skill does: with the weapon, the next arrow and whatever strengthens the player.</summary>
public sealed class SkillDamage : Component
{
    [Authored] private UICharacterSkill skill = null!;
    [Authored] private UIDamageElementAmounts amounts = null!;

    private (BaseSkill? Skill, int Level) shown;
    private bool isHarmful;

    public void Show()
    {
        shown = (skill.Skill, skill.Level);
        Dictionary<DamageElement, MinMaxFloat> damages = [];
        if (skill.Skill is { } used && GameInstance.PlayingCharacter is { } player)
        {
            damages = used.GetAttackDamages(player, Math.Max(skill.Level, 1), false);
            if (used.requireAmmoType == RequireAmmoType.BasedOnWeapon && player.EquipWeapons.rightHand.GetItem() is WeaponItem weapon)
                GameDataHelpers.CombineDamages(damages, player.FindAmmoDamages(weapon.WeaponType?.RequireAmmoType, weapon.Tier));
        }
        isHarmful = damages.Values.Any(amount => amount.max > 0);
        amounts.SetVisible(isHarmful);
        if (isHarmful)
            amounts.Data = UICharacter.WithTier(GameInstance.PlayingCharacter, damages)!;
    }

    protected override void OnCreated() => amounts.SetVisible(false);

    protected override void OnFrame()
    {
        // What has never been shown before begins hidden.
        if (shown != (skill.Skill, skill.Level) || isHarmful && !amounts.IsVisible())
            Show();
    }
}
