/*
 * Shows loaded, spare and total ammo for the weapon in each hand. OnEnabled fills it once and then
 * follows the player's onRecached event; each update passes the widgets of one hand and its item
 * to the same UpdateUI. An empty hand, or a weapon that needs no ammo, hides the root and numbers
 * of that hand and swaps the symbols.
 */
namespace Torvane;

/// <summary>What the weapons in the player's hands have to shoot: loaded, and in the bag.</summary>
public partial class UIAmmoAmount : UIBase
{
    public GameObject? uiRightHandAmmoRoot;
    public GameObject? uiLeftHandAmmoRoot;
    public TextWrapper? uiTextRightHandCurrentAmmo;
    public TextWrapper? uiTextLeftHandCurrentAmmo;
    public TextWrapper? uiTextRightHandReserveAmmo;
    public TextWrapper? uiTextLeftHandReserveAmmo;
    public TextWrapper? uiTextRightHandSumAmmo;
    public TextWrapper? uiTextLeftHandSumAmmo;
    public GameObject[] rightHandRequireAmmoSymbols = [];
    public GameObject[] rightHandNoRequireAmmoSymbols = [];
    public GameObject[] leftHandRequireAmmoSymbols = [];
    public GameObject[] leftHandNoRequireAmmoSymbols = [];
    public UIGageValue gageRightHandAmmo = new();
    public UIGageValue gageLeftHandAmmo = new();

    /// <summary>
    /// The entity subscribed to, kept because GameInstance may point to another one by the time
    /// this is disabled. Unsubscribing has to reach the same entity.
    /// </summary>
    private BasePlayerCharacterEntity? followed;

    public void UpdateOwningCharacterData()
    {
        if (GameInstance.PlayingCharacterEntity is { } player && player.Exists())
            UpdateData(player);
    }

    protected override void OnEnabled()
    {
        UpdateOwningCharacterData();
        followed = GameInstance.PlayingCharacterEntity;
        followed?.onRecached += UpdateOwningCharacterData;
    }

    protected override void OnDisabled()
    {
        followed?.onRecached -= UpdateOwningCharacterData;
        followed = null;
    }

    protected virtual void UpdateUI(
        GameObject? root,
        TextWrapper? textCurrentAmmo,
        TextWrapper? textReserveAmmo,
        TextWrapper? textSumAmmo,
        GameObject[] requireAmmoSymbols,
        GameObject[] noRequireAmmoSymbols,
        UIGageValue gageAmmo,
        CharacterItem? characterItem
    )
    {
        var weapon = characterItem?.GetWeaponItem();
        var ammoType = weapon?.WeaponType?.RequireAmmoType;
        var usesAmmo = ammoType is not null;
        var loaded = characterItem?.ammo ?? 0;
        // The count takes the weapon's tier as well as its ammo type. The entity isn't checked
        // here, as UpdateOwningCharacterData doesn't get this far without one.
        var reserve = usesAmmo ? GameInstance.PlayingCharacterEntity!.CountAmmos(ammoType!, ((BaseItem)weapon!).tier) : 0;
        var capacity = usesAmmo ? weapon!.AmmoCapacity : 0;
        root?.SetActive(usesAmmo);
        // With 12 loaded of 30 and 90 in the bag, this writes 12, 90 and 102. With a capacity of
        // 0, the loaded amount is hidden while reserve and sum stay.
        Write(textCurrentAmmo, capacity > 0, loaded);
        Write(textReserveAmmo, usesAmmo, reserve);
        Write(textSumAmmo, usesAmmo, loaded + reserve);
        requireAmmoSymbols.SetActive(usesAmmo, otherwise: noRequireAmmoSymbols);
        // A gauge for a single shot would only be full or empty, so it needs a capacity of at
        // least 2.
        gageAmmo.SetVisible(capacity > 1);
        if (capacity > 1)
            gageAmmo.Update(loaded, capacity);
    }

    private void UpdateData(BasePlayerCharacterEntity player)
    {
        UpdateUI(
            uiRightHandAmmoRoot, uiTextRightHandCurrentAmmo, uiTextRightHandReserveAmmo, uiTextRightHandSumAmmo,
            rightHandRequireAmmoSymbols, rightHandNoRequireAmmoSymbols, gageRightHandAmmo, player.EquipWeapons.rightHand);
        UpdateUI(
            uiLeftHandAmmoRoot, uiTextLeftHandCurrentAmmo, uiTextLeftHandReserveAmmo, uiTextLeftHandSumAmmo,
            leftHandRequireAmmoSymbols, leftHandNoRequireAmmoSymbols, gageLeftHandAmmo, player.EquipWeapons.leftHand);
    }

    private static void Write(TextWrapper? text, bool isShown, int amount)
    {
        // When hidden, the old number stays in the text; it is written anew before it matters
        // again.
        text?.SetGameObjectActive(isShown);
        if (isShown)
            text?.text = TextFormat.Number(amount, "N0");
    }
}
