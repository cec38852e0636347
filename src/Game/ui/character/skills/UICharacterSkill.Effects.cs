/*
 * Shows what the skill does at Level: whom it summons, what it mounts, makes or damages, and which
 * buff or debuff it gives. UpdateData calls ShowEffects, which goes through all kinds whatever the
 * skill is. A kind that doesn't apply is hidden, because rows are used again and would otherwise
 * keep showing the former skill's effects.
 */
using System.Globalization;

namespace Torvane;

// What it does.
public partial class UICharacterSkill
{
    public UILocaleKeySetting formatKeySummon = new(UIFormatKeys.UI_FORMAT_SKILL_SUMMON);
    public UILocaleKeySetting formatKeyMount = new(UIFormatKeys.UI_FORMAT_SKILL_MOUNT);
    public TextWrapper? uiTextSummon;
    public TextWrapper? uiTextMount;
    public UIItemCraft? uiCraftItem;
    public UIDamageElementAmount? uiDamageAmount;
    public UIDamageElementInflictions? uiDamageInflictions;
    public UIDamageElementAmounts? uiAdditionalDamageAmounts;
    public UIBuff? uiSkillBuff;
    public UIBuff? uiSkillDebuff;

    private void ShowEffects()
    {
        ShowCompanions();
        ShowCraft();
        ShowDamage();
        ShowBuff(uiSkillBuff, Skill is { IsBuff: true }, Skill?.Buff);
        ShowBuff(uiSkillDebuff, Skill is { IsDebuff: true }, Skill?.Debuff);
    }

    private void ShowCompanions()
    {
        var summon = Skill is { IsActive: true } skill ? skill.Summon : SkillSummon.Empty;
        uiTextSummon?.SetGameObjectActive(summon.MonsterEntity.Exists());
        // The format gets its values in this order: title, level, amount each time, greatest
        // stack, duration. A change here has to be matched in the texts.
        if (summon.MonsterEntity.Exists())
            uiTextSummon?.Write(formatKeySummon,
                summon.MonsterEntity.Title,
                summon.Level.GetAmount(Level),
                summon.AmountEachTime.GetAmount(Level),
                summon.MaxStack.GetAmount(Level),
                summon.Duration.GetAmount(Level));
        // Null for a skill that isn't active or has no mount, and then the text is hidden.
        var mount = Skill is { IsActive: true } ? Skill.Mount.MountEntity : null;
        uiTextMount?.SetGameObjectActive(mount.Exists());
        if (mount.Exists())
            uiTextMount?.Write(formatKeyMount, mount.Title);
    }

    private void ShowCraft()
    {
        var craft = Skill is { IsCraftItem: true } skill ? skill.ItemCraft : null;
        // Filled before it is shown. Without a craft it is just hidden and keeps its old content.
        if (craft is not null)
            uiCraftItem?.Setup(CrafterType.Character, null, craft);
        uiCraftItem?.SetVisible(craft is not null);
    }

    private void ShowDamage()
    {
        // Damage is reckoned from the character, so without one all three parts are hidden, even
        // for an attack.
        var attack = Skill is { IsAttack: true } skill && Character is not null ? skill : null;
        if (uiDamageAmount.Exists())
        {
            uiDamageAmount.SetVisible(attack is not null);
            // Damage without an element of its own is shown under the game's default element.
            if (attack?.GetBaseAttackDamageAmount(Character!, Level, false) is { } damage)
                uiDamageAmount.Data = new(damage.Key ?? GameInstance.Singleton.DefaultDamageElement, damage.Value);
        }
        if (uiDamageInflictions.Exists())
        {
            // Null when there is no attack; the pattern below treats that like an empty list and
            // hides the part.
            var inflictions = attack?.GetAttackWeaponDamageInflictions(Character!, Level);
            uiDamageInflictions.SetVisible(inflictions is { Count: > 0 });
            if (inflictions is { Count: > 0 })
                uiDamageInflictions.Data = inflictions;
        }
        // Ends the method, so whatever doesn't belong to the additional damage has to stand above.
        if (!uiAdditionalDamageAmounts.Exists())
            return;
        var additional = attack?.GetAttackAdditionalDamageAmounts(Character!, Level);
        uiAdditionalDamageAmounts.isBonus = false;
        uiAdditionalDamageAmounts.SetVisible(additional is { Count: > 0 });
        if (additional is { Count: > 0 })
            uiAdditionalDamageAmounts.Data = additional;
    }

    private void ShowBuff(UIBuff? view, bool isThere, Buff? buff)
    {
        // Hidden before the buff is read, as buff may be null when isThere is false.
        view?.SetVisible(isThere);
        if (!isThere)
            return;
        // A caller that passes isThere must pass a buff too, since Value throws on null. This is a
        // copy, so the longer duration set below doesn't reach the skill itself. If the area lasts
        // 10 and the buff 3, 10 is shown; a buff of 12 keeps its 12.
        var shown = buff!.Value;
        // Who stays on the ground that gives it has it as long as that does.
        if (Skill is BaseAreaBuffSkill area && area.areaDuration.GetAmount(Level) > shown.GetDuration(Level))
            shown.duration = area.areaDuration;
        view?.Data = new(shown, Level);
    }
}
