/*
 * Sets the shown item against what the player wears in the same place. OnEnabled hooks
 * ShowComparison to the character's onRecached, so the result is worked out anew whenever that
 * fires. ShowComparison first wipes the previous result, then hands worn things of the same kind
 * to Compare, which counts them in shown. The first match drives the difference and bonus texts;
 * further ones just fill further panels.
 */
using Brevant;
using Engine.Widgets;

namespace Torvane;

// Beside what is worn in its place now.
public partial class UICharacterItem
{
    public UICharacterItem[] uiComparingEquipments = [];
    /// <summary>
    /// Makes ShowComparison return before it wipes or writes anything, so panels and texts stay as
    /// they are.
    /// </summary>
    public bool dontShowComparingEquipments;

    /// <summary>How much more a blow does with it, or how much more it protects from, than with what is worn now.</summary>
    public TextWrapper? uiTextDamageDifference;
    public TextWrapper? uiTextArmorDifference;

    /// <summary>What is worn now, beside such a difference. Without one it has a line of its own.</summary>
    public TextWrapper? uiTextDamageWorn;
    public TextWrapper? uiTextArmorWorn;

    /// <summary>What the player does with it in his hand.</summary>
    public TextWrapper? uiTextBlow;

    private BasePlayerCharacterEntity? wearer;

    private bool Compares => uiComparingEquipments.Length > 0 || uiTextDamageDifference is not null || uiTextArmorDifference is not null;

    /// <summary>
    /// An index past the end, or a slot left empty, is passed over, so a layout may have fewer
    /// panels than there are worn matches.
    /// </summary>
    public void SetupAndShowUIComparingEquipment(int index, CharacterItem characterItem, InventoryType inventoryType, int indexOfData)
    {
        if (index >= uiComparingEquipments.Length || !uiComparingEquipments[index].Exists())
            return;
        uiComparingEquipments[index].Setup(new(characterItem, inventoryType), GameInstance.PlayingCharacter, indexOfData);
        uiComparingEquipments[index].Show();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (!Compares)
            return;
        // He may put something else on while he reads.
        wearer = GameInstance.PlayingCharacterEntity;
        wearer?.onRecached += ShowComparison;
    }

    private void HideComparison()
    {
        foreach (var worn in uiComparingEquipments)
            worn?.Hide();
    }

    private void ShowComparison()
    {
        if (!Compares || dontShowComparingEquipments)
            return;
        // Fewer things may match than last time, and a panel that isn't filled again would go on
        // showing an old one.
        HideComparison();
        ShowBlow();
        // Compared with itself it has no worn name and no gain, which empties the texts even if
        // the method returns below.
        ShowDifference(CharacterItem);
        CompareBonuses(null);
        if (!IsOwningCharacter() || GameInstance.PlayingCharacter is not { } player)
            return;
        // Not worn yet, it is first set against nothing, so a difference shows even if its place
        // is empty. A worn match overwrites it.
        if (InventoryType is InventoryType.NonEquipItems or InventoryType.Unknow)
            ShowDifference(null);
        var shown = 0;
        if (WeaponItem is not null)
            CompareHands(player, static worn => worn.GetWeaponItem() is not null, ref shown);
        else if (ShieldItem is not null)
            CompareHands(player, static worn => worn.GetShieldItem() is not null, ref shown);
        else if (ArmorItem is { } armor)
        {
            for (var i = 0; i < player.EquipItems.Count; i++)
            {
                if (player.EquipItems[i].GetArmorItem()?.ArmorType == armor.ArmorType)
                    Compare(player.EquipItems[i], InventoryType.EquipItems, i, ref shown);
            }
        }
    }

    private void ShowBlow()
    {
        if (uiTextBlow is null)
            return;
        // Without a weapon or a player the blow stays at zero, and a maximum of zero hides the
        // text. A blow from 12 to 18 ends in 12~18.
        var blow = WeaponItem is { } weapon && GameInstance.PlayingCharacter is { } player ? BetterGear.FindBlow(player, CharacterItem, weapon) : default;
        uiTextBlow.SetGameObjectActive(blow.max > 0);
        uiTextBlow.text = $"{LocalizeManager.Instance.GetText("TEXT_IN_YOUR_HAND")}: {TextFormat.Number(blow.min, "N0")}~{TextFormat.Number(blow.max, "N0")}";
    }

    private void CompareHands(IPlayerCharacterData player, Func<CharacterItem, bool> isOfKind, ref int shown)
    {
        if (isOfKind(player.EquipWeapons.rightHand))
            Compare(player.EquipWeapons.rightHand, InventoryType.EquipWeaponRight, 0, ref shown);
        if (isOfKind(player.EquipWeapons.leftHand))
            Compare(player.EquipWeapons.leftHand, InventoryType.EquipWeaponLeft, 0, ref shown);
    }

    private void Compare(CharacterItem worn, InventoryType inventoryType, int index, ref int shown)
    {
        // This is the very thing being shown. It isn't counted, so what is in the other hand or
        // slot can still come first.
        if (worn.id == CharacterItem.id)
            return;
        SetupAndShowUIComparingEquipment(shown, worn, inventoryType, index);
        // With two matches, shown is 0 for the first, which goes on, and 1 for the second, which
        // has its panel and stops here.
        if (shown++ > 0)
            return;
        var isNamed = ShowDifference(worn);
        if (uiComparingEquipments.Length == 0)
            return;
        CompareBonuses(uiComparingEquipments[0]);
        // The text already names what is worn, so the panel can go once its bonuses have been
        // read.
        if (isNamed)
            uiComparingEquipments[0].Hide();
    }

    /// <summary>
    /// Both lists come from BonusTexts, so the same position means the same bonus.
    /// </summary>
    private void CompareBonuses(UICharacterItem? worn)
    {
        var others = worn?.BonusTexts;
        var own = BonusTexts;
        for (var i = 0; i < own.Length; i++)
            (own[i] as ComparedFigures)?.CompareWith(others?[i]);
    }

    private TextWrapper?[] BonusTexts =>
    [
        uiIncreaseStats?.uiTextStats, uiIncreaseStatsRate?.uiTextStats, uiIncreaseAttributes?.uiTextAllAmounts,
        uiIncreaseResistances?.uiTextAllAmounts, uiIncreaseDamages?.uiTextAllDamages, uiIncreaseSkillLevels?.uiTextAllLevels,
    ];

    private float FindGainInDamage(CharacterItem? worn) =>
        worn == CharacterItem || GameInstance.PlayingCharacter is not { } player ? 0 : BetterGear.FindGainInDamage(player, CharacterItem);

    /// <param name="worn">The thing itself if there is nothing to tell.</param>
    /// <returns>Whether it says what is worn.</returns>
    private bool ShowDifference(CharacterItem? worn)
    {
        var name = worn != CharacterItem && worn?.GetItem() is not null ? NameOf(worn) : "";
        var inDamage = Write(uiTextDamageDifference, uiTextDamageWorn, WeaponItem is not null, FindGainInDamage(worn) * 100, "%");
        var inArmor = Write(uiTextArmorDifference, uiTextArmorWorn, DefendItem is not null, BetterGear.ArmorOf(CharacterItem) - BetterGear.ArmorOf(worn));
        return inDamage || inArmor;

        bool Write(TextWrapper? text, TextWrapper? whose, bool isTold, float difference, string unit = "")
        {
            var number = difference.ToBonusString("N0");
            // What rounds to nothing counts as the same: a gain of 0.004 is 0.4 percent and gives
            // +0, while 0.12 gives +12%. The equals sign needs a worn thing with a name and a
            // figure that matters to this kind, so a weapon with equal armor leaves the armor text
            // empty.
            var isSame = number is "+0" or "-0";
            text?.text = !isSame ? number + unit : isTold && name.Length > 0 ? "=" : "";
            text?.color = isSame ? Theme.Faint : difference < 0 ? Theme.Bad : Theme.Good;
            whose?.text = name.Length > 0 && text is { text.Length: > 0 } ? TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_THAN_WORN"), name) : "";
            return whose is { text.Length: > 0 };
        }
    }
}
