/*
 * Checks what may be worn where, and what becomes of the things that have to make room. The
 * constructor makes one item for each kind of grip and keeps it by name, so that rows can be
 * written as words; Make turns a word into a carried item and Name turns it back. A test fills the
 * hands and the bag of Hero, makes one move, and compares the message, the hands and the bag.
 * Storage is a plain list that the moves change in place.
 */
namespace Rules;

public class EquippingTests : Items.ItemTest
{
    /// <summary>
    /// The items by the names used in the rows. "-" isn't among them, as it stands for an empty
    /// hand.
    /// </summary>
    private readonly Dictionary<string, BaseItem> things = [];

    public EquippingTests()
    {
        Weapon("Axe", WeaponItemEquipType.MainHandOnly);
        Weapon("Dagger", WeaponItemEquipType.DualWieldable);
        Weapon("Sabre", WeaponItemEquipType.DualWieldable);
        Weapon("Spear", WeaponItemEquipType.TwoHand);
        Weapon("Lamp", WeaponItemEquipType.OffHandOnly);
        things["Shield"] = Add(new ShieldItem { Name = "Shield" });
        things["Iron"] = Iron;

        // Each weapon gets a weapon type of its own, because the grip belongs to the type and not
        // to the item.
        void Weapon(string name, WeaponItemEquipType type) =>
            things[name] = Add(new WeaponItem { Name = name, weaponType = new WeaponType { Name = $"{name}s", equipType = type } });
    }

    /// <summary>
    /// The right hand is written first, then the left. What has to go lands in the bag in that
    /// order too, as with "Axe, Shield" for the spear. An axe bears a shield beside it but no
    /// sabre, while dagger and sabre go together. The lamp drives out even a dagger, and a
    /// two-handed spear gives way to a shield.
    /// </summary>
    [Theory]
    // What is held, what is taken up with which hand, what is held then, what is carried then
    [InlineData("Axe Shield", "Spear right", "Spear -", "Axe, Shield")]
    [InlineData("Axe Shield", "Axe right", "Axe Shield", "Axe")]
    [InlineData("Dagger Sabre", "Axe right", "Axe -", "Dagger, Sabre")]
    [InlineData("Dagger -", "Sabre left", "Dagger Sabre", "")]
    [InlineData("Axe -", "Sabre left", "- Sabre", "Axe")]
    [InlineData("- Lamp", "Dagger right", "Dagger -", "Lamp")]
    [InlineData("Dagger Shield", "Lamp left", "- Lamp", "Dagger, Shield")]
    [InlineData("Spear -", "Shield left", "- Shield", "Spear")]
    [InlineData("Axe -", "Shield left", "Axe Shield", "")]
    public void HandsAreFreedForWhatIsTakenUp(string held, string taken, string heldThen, string carried)
    {
        var hands = held.Split(' ');
        Hero.EquipWeapons = new() { rightHand = Make(hands[0]), leftHand = Make(hands[1]) };
        var (what, hand) = (taken.Split(' ')[0], taken.Split(' ')[1]);
        // Nothing else is in the bag, so what is taken up is at index 0.
        Hero.NonEquipItems.Add(Make(what));
        Assert.True(Hero.EquipWeapon(0, 0, hand == "left", out var message));
        Assert.Equal(UITextKeys.NONE, message);
        Assert.Equal(heldThen, $"{Name(Hero.EquipWeapons.rightHand)} {Name(Hero.EquipWeapons.leftHand)}");
        Assert.Equal(carried, string.Join(", ", Hero.NonEquipItems.Select(Name)));
    }

    /// <summary>
    /// The message names the hand the thing would have fitted: the spear tried in the left hand is
    /// told of the right. Iron is no equipment and gets a general refusal.
    /// </summary>
    [Theory]
    [InlineData("Spear", true, UITextKeys.UI_ERROR_INVALID_EQUIP_POSITION_RIGHT_HAND)]
    [InlineData("Lamp", false, UITextKeys.UI_ERROR_INVALID_EQUIP_POSITION_LEFT_HAND)]
    [InlineData("Shield", false, UITextKeys.UI_ERROR_INVALID_EQUIP_POSITION_LEFT_HAND)]
    [InlineData("Iron", false, UITextKeys.UI_ERROR_CANNOT_EQUIP)]
    public void SomeThingsFitOneHandOrNone(string what, bool isLeftHand, UITextKeys reason)
    {
        Hero.NonEquipItems.Add(Make(what));
        Assert.False(Hero.EquipWeapon(0, 0, isLeftHand, out var message));
        // A refused thing must still lie in the bag, at its old place.
        Assert.Equal((reason, what), (message, Name(Hero.NonEquipItems[0])));
    }

    [Fact]
    public void ThereAreTwoWeaponSets()
    {
        Hero.NonEquipItems.Add(Make("Axe"));
        // The second argument is the weapon set, and only 0 and 1 exist. An index outside, be it 2
        // or 255, is refused and doesn't throw.
        Assert.False(Hero.EquipWeapon(0, 2, false, out _));
        Assert.False(Hero.UnEquipWeapon(255, false, false, out _, out _));
        Assert.True(Hero.EquipWeapon(0, 1, false, out _));
        Assert.Equal(2, Hero.SelectableWeaponSets.Count);
    }

    [Fact]
    public void AFullBagTakesNoSecondWeapon()
    {
        Game.inventorySystem = InventorySystem.LimitSlots;
        Game.baseSlotLimit = 2;
        // Both hands are full and so are both slots. Taking up the spear frees its own slot, but
        // axe and shield need two.
        Hero.EquipWeapons = new() { rightHand = Make("Axe"), leftHand = Make("Shield") };
        Hero.NonEquipItems = [Make("Spear"), Make("Iron")];
        Assert.False(Hero.EquipWeapon(0, 0, false, out var message));
        Assert.Equal((UITextKeys.UI_ERROR_WILL_OVERWHELMING, "Axe"), (message, Name(Hero.EquipWeapons.rightHand)));
        // With the iron gone there is one empty slot besides the spear's, so the same move now
        // succeeds.
        Hero.NonEquipItems[1] = CharacterItem.CreateEmptySlot();
        Assert.True(Hero.EquipWeapon(0, 0, false, out _));
        Assert.Equal(["Axe", "Shield"], Hero.NonEquipItems.Select(Name));
    }

    [Fact]
    public void ARingGoesWhereTheOtherWas()
    {
        var rings = new ArmorType { Name = "Rings", equippableSlots = 2 };
        var (gold, silver) = (Add(new ArmorItem { Name = "Gold", armorType = rings }), Add(new ArmorItem { Name = "Silver", armorType = rings }));
        Hero.NonEquipItems = [CharacterItem.Create(gold), CharacterItem.Create(silver), CharacterItem.Create(Iron)];
        // Both calls take index 0 of the bag. The first wears Gold in slot 1, which moves Silver
        // up to index 0; the second puts Silver in the same slot and sends Gold back to the front
        // of the bag.
        Assert.True(Hero.EquipArmor(0, 1, out _));
        Assert.True(Hero.EquipArmor(0, 1, out _));
        Assert.Equal(("Silver", 1), (Name(Assert.Single(Hero.EquipItems)), Hero.EquipItems[0].equipSlotIndex));
        Assert.Equal(["Gold", "Iron"], Hero.NonEquipItems.Select(Name));
        // The two slots of this armour type are 0 and 1, so 2 is out of range.
        Assert.False(Hero.EquipArmor(0, 2, out var message));
        Assert.Equal(UITextKeys.UI_ERROR_CANNOT_EQUIP, message);
    }

    /// <summary>
    /// Bound iron may go to the player's own storage when no slot is named, which is -1. It is
    /// refused for the guild, and also when aimed at slot 0, where the axe already lies.
    /// </summary>
    [Theory]
    [InlineData(StorageType.Guild, -1, UITextKeys.UI_ERROR_ITEM_DEALING_RESTRICTED)]
    [InlineData(StorageType.Player, -1, UITextKeys.NONE)]
    [InlineData(StorageType.Player, 0, UITextKeys.UI_ERROR_ITEM_DEALING_RESTRICTED)]
    public void WhatIsBoundStaysWithItsPlayer(StorageType type, int slot, UITextKeys reason)
    {
        Iron.restrictDealing = true;
        Carry(Iron, 5);
        List<CharacterItem> chest = [Make("Axe")];
        Assert.Equal(reason == UITextKeys.NONE, Hero.MoveItemToStorage(new() { storageType = type }, false,
            0, false, 0, chest, slot, InventoryType.NonEquipItems, 0, 2, 0, out var message, out _));
        // Two of the five are moved, so 3 remain after a success. After a refusal all 5 must still
        // be there.
        Assert.Equal((reason, reason == UITextKeys.NONE ? 3 : 5), (message, Count(Iron)));
    }

    [Fact]
    public void AStoredWeaponChangesPlacesWithTheOneInHand()
    {
        Hero.EquipWeapons = new() { rightHand = Make("Axe") };
        List<CharacterItem> chest = [Make("Dagger")];
        Assert.True(Hero.SwapStorageItemWithEquipmentItem(
            new() { storageType = StorageType.Player }, false, 0, chest, 0, InventoryType.EquipWeaponRight, 0, out _));
        // The chest still holds exactly one thing: the axe has taken the place of the dagger and
        // wasn't added beside it.
        Assert.Equal(("Dagger", "Axe"), (Name(Hero.EquipWeapons.rightHand), Name(Assert.Single(chest))));
    }

    private CharacterItem Make(string name) => name == "-" ? CharacterItem.Empty : CharacterItem.Create(things[name]);

    /// <summary>
    /// The inverse of Make, so expected hands and bags can be compared as text.
    /// </summary>
    private static string Name(CharacterItem item) => item.IsEmptySlot() ? "-" : item.GetItem()!.Name;
}
