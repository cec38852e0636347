/*
 * Builds the title and the text that describe an item or a skill. For an item, Describe asks what
 * kinds it belongs to and lets a helper add lines for each, so one item can get several parts; for
 * a skill it lists the costs and the wait. The helpers share one StringBuilder and write through
 * Line, so the order of the calls is the order of the text. Colours are put in as tags.
 */
using System.Text;
using Torvane;

namespace Brevant;

/// <summary>What a player wants to know about an item or a skill.</summary>
internal static class ItemTexts
{
    /// <summary>
    /// Each entry has a label, a way to read the value, and whether it is a share, which is shown
    /// as a percentage. AddEquipment goes through them in this order, so the order here is the
    /// order in the text.
    /// </summary>
    private static readonly (string Name, Func<CharacterStats, float> Get, bool IsShare)[] stats =
    [
        ("Health", stats => stats.hp, false),
        ("Mana", stats => stats.mp, false),
        ("Stamina", stats => stats.stamina, false),
        ("Accuracy", stats => stats.accuracy, false),
        ("Evasion", stats => stats.evasion, false),
        ("Critical chance", stats => stats.criRate, true),
        ("Critical damage", stats => stats.criDmgRate, true),
        ("Block chance", stats => stats.blockRate, true),
        ("Blocked damage", stats => stats.blockDmgRate, true),
        ("Attack speed", stats => stats.atkSpeed, true),
        ("Move speed", stats => stats.moveSpeed, false),
        ("Carries", stats => stats.weightLimit, false),
    ];

    public static (string Title, string Text) Describe(CharacterItem entry, IPlayerCharacterData owner, bool isWorn)
    {
        // An entry without a definition gives an empty title and text.
        if (entry.GetItem() is not { } item)
            return ("", "");
        var text = new StringBuilder();
        Line(text, $"<color=faint>{item.TypeTitle}</color>");
        // These checks do not exclude one another: a weapon that is also equipment gets its damage
        // first and its stats after it.
        if (entry.GetWeaponItem() is not null)
            AddDamage(text, entry, owner, isWorn);
        if (entry.GetDefendItem() is not null)
            AddArmour(text, entry, owner, isWorn);
        if (entry.GetEquipmentItem() is { } equipment)
            AddEquipment(text, entry, equipment, owner);
        if (entry.GetPotionItem() is { } potion)
            AddBuff(text, potion.Buff, entry.level);
        if (item.Description.Length > 0)
            Line(text, $"<color=faint>{item.Description}</color>");
        // The price is left out when it is 0 or less.
        Line(text, item.SellPrice > 0 ? $"<color=faint>Weight {item.Weight:0.#}, worth {item.SellPrice} gold</color>" : $"<color=faint>Weight {item.Weight:0.#}</color>");
        // Level 1 is the plain item, so level 3 is shown as +2.
        return (entry.level > 1 ? $"{item.Title} +{entry.level - 1}" : item.Title, text.ToString());
    }

    public static (string Title, string Text) Describe(BaseSkill skill, int level)
    {
        var text = new StringBuilder();
        Line(text, $"<color=faint>{skill.TypeTitle}</color>");
        if (skill.Description.Length > 0)
            Line(text, skill.Description);
        // A skill that is not learnt yet is described as it would be at level 1.
        var shown = Math.Max(1, level);
        AddValue(text, "Mana", skill.GetConsumeMp(shown));
        AddValue(text, "Stamina", skill.GetConsumeStamina(shown));
        if (skill.GetCoolDownDuration(shown) is > 0 and var seconds)
            Line(text, $"Ready again after {seconds:0.#} s");
        return (skill.Title, text.ToString());
    }

    private static void AddDamage(StringBuilder text, CharacterItem entry, IPlayerCharacterData owner, bool isWorn)
    {
        var damage = entry.GetDamageAmount().Value;
        Line(text, $"Damage {damage.min:0} to {damage.max:0}");
        // Only the right hand is compared with, and there is no comparison if it holds no weapon
        // or if the entry is itself worn.
        if (isWorn || owner.EquipWeapons.rightHand is not { } worn || worn.GetWeaponItem() is null)
            return;
        var before = worn.GetDamageAmount().Value;
        // Adding both ends ranks the weapons as their averages would: 10 to 20 makes 30 and beats
        // 12 to 16, which makes 28.
        Compare(text, damage.min + damage.max, before.min + before.max, $"{before.min:0} to {before.max:0}");
    }

    private static void AddArmour(StringBuilder text, CharacterItem entry, IPlayerCharacterData owner, bool isWorn)
    {
        var armour = entry.GetArmorAmount().Value;
        if (armour > 0)
            Line(text, $"Armour {armour:0.#}");
        // A defend item that is no armour item gets its armour line but no comparison.
        if (isWorn || entry.GetArmorItem() is not { } item)
            return;
        foreach (var worn in owner.EquipItems)
        {
            // The first worn piece of the same type is the one compared with, and the search ends
            // there.
            if (worn.GetArmorItem()?.ArmorType != item.ArmorType)
                continue;
            var before = worn.GetArmorAmount().Value;
            Compare(text, armour, before, $"{before:0.#}");
            return;
        }
    }

    /// <summary>
    /// The colour judges the new item although the text names the worn one: 12 against a worn 10
    /// makes the line good, and equal values make it faint.
    /// </summary>
    private static void Compare(StringBuilder text, float now, float before, string beforeText) =>
        Line(text, $"<color={(now > before ? "good" : now < before ? "bad" : "faint")}>Now worn: {beforeText}</color>");

    private static void AddEquipment(StringBuilder text, CharacterItem entry, IEquipmentItem equipment, IPlayerCharacterData owner)
    {
        var increase = equipment.IncreaseStats.GetCharacterStats(entry.level);
        foreach (var (name, get, isShare) in stats)
        {
            var value = get(increase);
            // A negative number brings its own sign, so only gains need the plus: a share of 0.05
            // reads +5%, and a plain -3 reads -3. Stats of 0 are left out.
            if (value != 0)
                Line(text, $"{name} {(value > 0 ? "+" : "")}{(isShare ? $"{value * 100:0.#}%" : $"{value:0.#}")}");
        }
        // Equipment with a MaxDurability of 0 gets no condition line.
        if (equipment.MaxDurability > 0)
            Line(text, $"<color={(entry.IsBroken() ? "bad" : "ink")}>Condition {entry.durability:0} / {equipment.MaxDurability:0}</color>");
        // A required level of 1 or less is not mentioned.
        if (equipment.Requirement.level > 1)
            Line(text, $"<color={(owner.Level < equipment.Requirement.level ? "bad" : "faint")}>From level {equipment.Requirement.level}</color>");
        if (!equipment.Requirement.ClassIsAvailable(owner.DataId))
            Line(text, "<color=bad>Not for your class</color>");
    }

    /// <summary>
    /// Amounts are taken at the item's level, and AddValue leaves out what the buff does not
    /// restore.
    /// </summary>
    private static void AddBuff(StringBuilder text, Buff buff, int level)
    {
        AddValue(text, "Health", buff.recoveryHp.GetAmount(level), "+");
        AddValue(text, "Mana", buff.recoveryMp.GetAmount(level), "+");
        AddValue(text, "Stamina", buff.recoveryStamina.GetAmount(level), "+");
        AddValue(text, "Food", buff.recoveryFood.GetAmount(level), "+");
        AddValue(text, "Water", buff.recoveryWater.GetAmount(level), "+");
        if (buff.duration.GetAmount(level) is > 0 and var seconds)
            Line(text, $"For {seconds:0.#} s");
    }

    /// <summary>
    /// Zero and negative values add no line, so a skill that costs no mana does not mention it.
    /// </summary>
    private static void AddValue(StringBuilder text, string name, int value, string sign = "")
    {
        if (value > 0)
            Line(text, $"{name} {sign}{value}");
    }

    private static void Line(StringBuilder text, string line)
    {
        // The break goes before each line but the first, so the text does not end with one.
        if (text.Length > 0)
            text.Append('\n');
        text.Append(line);
    }
}
