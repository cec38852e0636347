/*
 * Prepares the game and a hero of level 20 with 1000 gold before each item test. Derived tests
 * register further items with Add, place them with Carry or Store, and read the outcome through
 * Count or Inventory.
 */
namespace Items;

/// <summary>A character with an inventory that it can carry without end.</summary>
public abstract class ItemTest : GameTest
{
    protected ItemTest()
    {
        Game.noInventoryWeightLimit = true;
        Game.defaultWeaponItem = Add(new WeaponItem { Name = "Fists" });
        Iron = Add(new GeneralItem { Name = "Iron", maxStack = 10 });
        Coin = Make<Currency>("Coin");
        GameInstance.AddCurrencies([Coin]);
        Hero = new PlayerCharacterData
        {
            Id = "hero",
            CharacterName = "Ann",
            Level = 20,
            Gold = 1000,
        };
    }

    protected GeneralItem Iron { get; }

    protected Currency Coin { get; }

    protected PlayerCharacterData Hero { get; }

    protected static T Add<T>(T item)
        where T : BaseItem
    {
        // Gives the item a title equal to its name, which tests of Title rely on.
        item.defaultTitle = item.Name;
        GameInstance.AddItems([item]);
        return item;
    }

    protected CharacterItem Carry(BaseItem item, int amount = 1, int level = 1)
    {
        // Create takes the level before the amount, the reverse of this method's own parameters.
        // The entry returned is the one in the list, so tests can wear it down or read its level
        // afterwards.
        var entry = CharacterItem.Create(item, level, amount);
        Hero.NonEquipItems.Add(entry);
        return entry;
    }

    protected CharacterItem Store(BaseItem item, int amount = 1, int level = 1)
    {
        var entry = CharacterItem.Create(item, level, amount);
        Hero.StorageItems.Add(entry);
        return entry;
    }

    protected int Count(BaseItem item) => Hero.CountNonEquipItems(item.DataId);

    protected static ItemAmount Of(BaseItem item, int amount = 1) => new() { item = item, amount = amount };

    /// <summary>What is carried, as "Iron 5, Sword 1".</summary>
    protected string Inventory =>
        string.Join(
            ", ",
            Hero.NonEquipItems.Where(entry => entry.NotEmptySlot()).Select(entry => $"{entry.GetItem()!.Name} {entry.amount}")
        );
}
