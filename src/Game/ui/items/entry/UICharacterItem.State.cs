/*
 * Writes the count, wear, ammo and weight of the shown item into whichever widgets the document
 * has wired. UpdateData calls ShowState, which reads the item afresh and leaves the ammo part to
 * ShowAmmo, and that writes its three numbers through WriteAmmo. Nothing is remembered between
 * calls, so each run has to set or hide every widget again, or an entry used for another item
 * would still show the last one.
 */
namespace Torvane;

// How many there are, how worn it is, what is loaded.
public partial class UICharacterItem
{
    public UILocaleKeySetting formatKeyStack = new(UIFormatKeys.UI_FORMAT_ITEM_STACK);
    public UILocaleKeySetting formatKeyDurability = new(UIFormatKeys.UI_FORMAT_ITEM_DURABILITY);
    public TextWrapper? uiTextStack;
    public TextWrapper? uiTextDurability;
    public UIGageValue uiGageDurability = new();
    public TextWrapper? uiTextWeight;
    public TextWrapper? uiTextExp;
    public UIGageValue uiGageExp = new();
    public TextWrapper? uiTextCurrentAmmo;
    public TextWrapper? uiTextReserveAmmo;
    public TextWrapper? uiTextSumAmmo;
    public GameObject[] requireAmmoSymbols = [];
    public GameObject[] noRequireAmmoSymbols = [];
    public UIGageValue gageAmmo = new();
    public bool showAmountWhenMaxIsOne;

    private void ShowState()
    {
        var entry = CharacterItem;
        var item = Item;
        // A lone item that can't stack hides its count unless showAmountWhenMaxIsOne is set. An
        // empty slot hides it in either case.
        uiTextStack?.SetGameObjectActive(entry.NotEmptySlot() && (showAmountWhenMaxIsOne || item is { MaxStack: >= 2 }));
        uiTextStack?.Write(formatKeyStack, TextFormat.Number(item is null ? 0 : entry.amount, "N0"), TextFormat.Number(item?.MaxStack ?? 0, "0"));

        var most = EquipmentItem?.MaxDurability ?? 0;
        uiTextDurability?.SetGameObjectActive(most > 0);
        // With a maximum of 100, 40 left is written through the format as 40 and 100, and 0 left
        // as the red word. Without a maximum the text is written too, but stays hidden.
        uiTextDurability?.text = entry.durability <= 0
            ? "<color=red>broken</color>"
            : TextFormat.Format(formatKeyDurability.ToFormat(), TextFormat.Number(entry.durability, "N0"), TextFormat.Number(most, "N0"));
        uiGageDurability.SetVisible(most > 0);
        if (most > 0)
            uiGageDurability.Update(entry.durability, most);

        ShowAmmo(entry);
        uiTextWeight?.WriteIf(item is { Weight: > 0 }, new(UIFormatKeys.UI_FORMAT_WEIGHT), TextFormat.Number(item?.Weight ?? 0, "N2"));
        // Nothing is ever told of it.
        uiTextExp?.SetGameObjectActive(false);
        uiGageExp.SetVisible(false);
    }

    private void ShowAmmo(CharacterItem entry)
    {
        var weapon = WeaponItem;
        var ammoType = weapon?.WeaponType?.RequireAmmoType;
        // The reserve is what the playing character carries, whoever holds the weapon. An ammo
        // type can only come from a weapon, hence the unchecked casts here and below.
        var carried = ammoType is not null && GameInstance.PlayingCharacter is { } player ? player.CountAmmos(ammoType, ((BaseItem)weapon!).tier) : 0;
        var capacity = ammoType is null ? 0 : weapon!.AmmoCapacity;
        // With a capacity of 30, 12 loaded and 90 carried, the texts read 12, 90 and 102, and the
        // gauge stands at 12 of 30.
        WriteAmmo(uiTextCurrentAmmo, capacity >= 1, entry.ammo);
        WriteAmmo(uiTextReserveAmmo, ammoType is not null, carried);
        WriteAmmo(uiTextSumAmmo, ammoType is not null, entry.ammo + carried);
        requireAmmoSymbols.SetActive(ammoType is not null, otherwise: noRequireAmmoSymbols);
        // With room for a single round the number says it all, so the gauge starts at a capacity
        // of two.
        gageAmmo.SetVisible(capacity >= 2);
        if (capacity >= 2)
            gageAmmo.Update(entry.ammo, capacity);
    }

    private static void WriteAmmo(TextWrapper? text, bool isShown, int amount)
    {
        text?.SetGameObjectActive(isShown);
        text?.text = TextFormat.Number(amount, "N0");
    }
}
