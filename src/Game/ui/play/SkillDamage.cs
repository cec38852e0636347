/*
 * Show works out the damage of the skill that a UICharacterSkill holds, fills the amounts with it
 * and writes a plain attack beside it. OnFrame calls Show again when the skill or its level has
 * changed, so nobody has to announce a change.
 */
using Torvane;

namespace Brevant;

/// <summary>All that one hit of a skill does: with the weapon, the next arrow and whatever strengthens the player.</summary>
public sealed class SkillDamage : Component
{
    [Authored] private UICharacterSkill skill = null!;
    [Authored] private UIDamageElementAmounts amounts = null!;

    /// <summary>What a plain attack does, to compare it with.</summary>
    [Authored] private TextWrapper? plain;

    /// <summary>What distance is worth.</summary>
    [Authored] private GameObject? bowshot;

    private (BaseSkill? Skill, int Level) shown;
    /// <summary>
    /// Kept from the last Show: amounts of a harmless skill are meant to be hidden, so OnFrame
    /// doesn't take that as a reason to work them out again.
    /// </summary>
    private bool isHarmful;

    public void Show()
    {
        shown = (skill.Skill, skill.Level);
        // A skill at level 0 is reckoned as at level 1, so it tells what the first point would
        // bring.
        var damages = skill.Skill is { } used && GameInstance.PlayingCharacter is { } player
            ? ToldDamage.Of(player, used.GetAttackDamages(player, Math.Max(skill.Level, 1), false), takesArrow: used.requireAmmoType == RequireAmmoType.BasedOnWeapon)!
            : [];
        isHarmful = damages.Values.Any(amount => amount.max > 0);
        amounts.SetVisible(isHarmful);
        bowshot?.SetActive(isHarmful && skill.Skill is { requireAmmoType: RequireAmmoType.BasedOnWeapon });
        if (isHarmful)
            amounts.Data = damages;
        plain?.SetGameObjectActive(isHarmful);
        plain?.text = DescribePlainAttack(skill.Skill as BaseAreaAttackSkill);
    }

    private string DescribePlainAttack(BaseAreaAttackSkill? area)
    {
        var damages = GameInstance.PlayingCharacter is { } player ? ToldDamage.Of(player, player.GetCaches()?.RightHandDamages) : null;
        // The elements are added up into one range: 3 to 5 and 2 to 4 give 5 to 9. Without damages
        // it stays at zero.
        var amount = (damages ?? []).Values.Aggregate(new MinMaxFloat(), (sum, next) => sum + next);
        var text = TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_PLAIN_ATTACK"), TextFormat.Number(amount.min, "N0"), TextFormat.Number(amount.max, "N0"));
        return area is null
            ? text
            : $"{TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_UP_TO_TIMES"), area.CountHits(Math.Max(skill.Level, 1)))} {text}";
    }

    protected override void OnCreated() => amounts.SetVisible(false);

    protected override void OnFrame()
    {
        // What has never been shown before begins hidden.
        if (shown != (skill.Skill, skill.Level) || isHarmful && !amounts.IsVisible())
            Show();
    }
}
