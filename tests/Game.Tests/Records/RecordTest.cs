using Attribute = Torvane.Attribute;

namespace Records;

/// <summary>A little game data that records can name.</summary>
public abstract class RecordTest : GameTest
{
    protected RecordTest()
    {
        var blades = Make<WeaponType>("Blade");
        Sword = Add(new WeaponItem { Name = "Sword", weaponType = blades, maxDurability = 40, lockDuration = 3, maxStack = 1 });
        Vest = Add(new ArmorItem { Name = "Vest", maxDurability = 25, maxStack = 1 });
        Potion = Add(new PotionItem { Name = "Potion", maxStack = 10 });
        Pet = Add(new PetItem { Name = "Pet", maxStack = 1 });
        Stone = Add(new GeneralItem { Name = "Stone", maxStack = 10 });
        Strength = MakeAttribute("Strength");
        GameInstance.AddAttributes([Strength]);
        Coin = Make<Currency>("Coin");
        GameInstance.AddCurrencies([Coin]);
        Roar = Make<Skill>("Roar");
        GameInstance.AddSkills([Roar]);
    }

    protected WeaponItem Sword { get; }

    protected ArmorItem Vest { get; }

    protected PotionItem Potion { get; }

    protected PetItem Pet { get; }

    protected GeneralItem Stone { get; }

    protected Attribute Strength { get; }

    protected Currency Coin { get; }

    protected Skill Roar { get; }

    protected static T Add<T>(T item) where T : BaseItem
    {
        GameInstance.AddItems([item]);
        return item;
    }
}
