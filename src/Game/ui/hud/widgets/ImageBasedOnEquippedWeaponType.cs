/*
 * Follows the weapon in hand every frame. Durability and ammunition are refreshed each time, while
 * the picture and the ammunition panel change only when a weapon of another dataId is held.
 * OnCreated must have filled the dictionary before, as ShowWeapon looks there for things without
 * an icon of their own.
 */
using System.Globalization;
using Engine.Pictures;
using Engine.Widgets;

namespace Torvane;

/// <summary>The weapon in hand: its picture, how worn it is, and what is left in it.</summary>
public partial class ImageBasedOnEquippedWeaponType : Component
{
    public Image? imageDurabilityGage;
    public Image? image;
    public Sprite? defaultSprite;
    public WeaponTypeAndSprite[] variesSprites = [];
    public GameObject? ammoPanel;
    public Image? ammoImage;
    public Label? ammoAmount;

    private readonly Dictionary<WeaponType, Sprite?> variesSpritesDict = [];
    private CharacterItem? currentItem;
    /// <summary>
    /// No real amount is -1, so the first one is written even if it is 0.
    /// </summary>
    private int shownAmmo = -1;

    protected override void OnCreated()
    {
        image ??= Get<Image>();
        foreach (var entry in variesSprites)
        {
            // TryAdd keeps the first of two entries for the same type. An entry without a type is
            // skipped, since null can't be a key.
            if (entry.weaponType is not null)
                variesSpritesDict.TryAdd(entry.weaponType, entry.sprite);
        }
    }

    protected override void OnFrame()
    {
        if (image is null || GameInstance.PlayingCharacter is not { } player)
            return;
        var isLeftHand = false;
        var weapon = player.GetAvailableWeapon(ref isLeftHand);
        // At zero or below the gauge is empty and nothing is divided.
        imageDurabilityGage?.Fill = weapon.durability <= 0 ? 0 : weapon.durability / weapon.GetMaxDurability();
        if (weapon.IsEmptySlot())
        {
            image.Sprite = defaultSprite;
            currentItem = null; // the same weapon may come back
            return;
        }
        var item = weapon.GetWeaponItem() as WeaponItem;
        // This stands before the check for the same weapon, because shots change the amount while
        // the weapon stays.
        if (item is { AmmoCapacity: > 0 })
            ShowAmmo(weapon.ammo);
        // Two weapons with the same dataId look the same here, so swapping them redraws nothing.
        // After an empty hand currentItem is null and the next weapon is always drawn.
        if (currentItem?.dataId == weapon.dataId)
            return;
        currentItem = weapon;
        if (weapon.GetItem() is { } definition)
            ShowWeapon(definition, item);
    }

    private void ShowAmmo(int ammo)
    {
        if (ammoAmount is null || ammo == shownAmmo)
            return;
        shownAmmo = ammo;
        // Below 1 the text is a red 0, so a negative amount never shows.
        ammoAmount.Text = ammo < 1 ? "<color=red>0</color>" : ammo.ToString(CultureInfo.InvariantCulture);
    }

    private void ShowWeapon(BaseItem definition, WeaponItem? weapon)
    {
        if (ammoPanel is not null && ammoImage is not null)
        {
            ammoPanel.SetActive(weapon is { AmmoCapacity: > 0 });
            if (weapon is { AmmoCapacity: > 0 })
                ammoImage.Sprite = weapon.GetAmmoIcon();
        }
        // First the thing's own icon, then the sprite for its weapon type, then the default. An
        // entry whose sprite is null ends at the default as well.
        image!.Sprite = definition.Icon
            ?? (weapon?.WeaponType is { } type ? variesSpritesDict.GetValueOrDefault(type) : null)
            ?? defaultSprite;
    }

    public partial class WeaponTypeAndSprite
    {
        public WeaponType? weaponType;
        public Sprite? sprite;
    }
}
