/*
 * Loads items of the single class Item by name and checks that they act as the kind they state.
 * Take loads and registers an item, prepares its related data and wraps it in an entry. Use makes
 * that entry all that Ann carries and uses it through IUsableItem.
 */
namespace Items;

/// <summary>Items that one class wrote for all kinds, as documents still hold them.</summary>
public class OldItemTests : LivingHeroTest
{
    /// <summary>
    /// The typed getters must follow the stated kind, not the class, which is the same for all. A
    /// pet matches none of the four, and the book counts as a potion.
    /// </summary>
    [Theory]
    [InlineData("OldSword", ItemType.Weapon)]
    [InlineData("OldShield", ItemType.Shield)]
    [InlineData("OldTunic", ItemType.Armor)]
    [InlineData("OldPotion", ItemType.Potion)]
    [InlineData("OldWhistle", ItemType.Pet)]
    [InlineData("OldBook", ItemType.Potion)]
    public void EachIsWhatItSays(string name, ItemType type)
    {
        var entry = Take(name);
        Assert.Equal(type, entry.GetItem()!.ItemType);
        var kinds = (entry.GetWeaponItem() is not null, entry.GetShieldItem() is not null, entry.GetArmorItem() is not null, entry.GetPotionItem() is not null);
        Assert.Equal((type == ItemType.Weapon, type == ItemType.Shield, type == ItemType.Armor, type == ItemType.Potion), kinds);
    }

    [Fact]
    public void OldFieldsAreMovedWhenItIsRegistered()
    {
        var (sword, tunic) = ((Item)Take("OldSword").GetItem()!, (Item)Take("OldTunic").GetItem()!);
        // The single clip has moved into the array, and the old field is cleared.
        Assert.Equal((null, 1), (sword.launchClip, sword.launchClipSettings.Length));
        // The skill stays at level 1 even for an item of level 9.
        Assert.Equal(("Strike", 1), (tunic.increaseSkills.Single().skill!.Name, tunic.increaseSkills.Single().level.GetAmount(9)));
    }

    [Fact]
    public void APotionHealsAndABookTeaches()
    {
        Use("OldPotion", 2);
        Assert.True(Ann.CurrentHp > 10);
        // Using one of two potions leaves a stack of 1.
        Assert.Equal(1, Ann.NonEquipItems.Single().amount);
        var warCry = ((Item)Assets.Load<BaseItem>("OldBook")!).skillLevel.skill!;
        // The skill must belong to Ann's class before the book can teach it, so a class that has
        // it is registered and given to her.
        GameInstance.AddCharacters([new PlayerCharacter { Name = "Veteran", skillLevels = [new SkillLevel { skill = warCry }] }]);
        Ann.DataId = BaseGameData.MakeDataId("Veteran");
        // With no points to spend, what she learns can only come from the book.
        Ann.SkillPoint = 0;
        Use("OldBook", 1);
        Assert.Equal((warCry.DataId, 1), (Ann.Skills.Single().dataId, Ann.Skills.Single().level));
        GameInstance.AddAttributes([Assets.Load<Torvane.Attribute>("Strength")]);
        Use("OldDraught", 1);
        Assert.Equal(2, Ann.Attributes.Single(entry => entry.GetAttribute()!.Name == "Strength").amount);
        // A stack whose last piece is used disappears from the list.
        Assert.Empty(Ann.NonEquipItems);
    }

    /// <summary>
    /// A whistle of level 4 brings a pet with that level and its 120 experience, and is used up.
    /// One of level 0 brings none and stays in the bag, hence 1 - pets.
    /// </summary>
    [Theory]
    [InlineData(4, 1)]
    [InlineData(0, 0)]
    public void APetComesAsItWas(int level, int pets)
    {
        var whistle = Take("OldWhistle");
        (whistle.level, whistle.exp) = (level, 120);
        // Entity templates are set up after Take has registered the whistle and before it is used
        // to summon.
        Ann.CurrentGameManager.InitEntityTemplates();
        Ann.NonEquipItems = [whistle];
        ((IUsableItem)whistle.GetItem()!).UseItem(Ann, 0, whistle);
        Assert.Equal((pets, 1 - pets), (Ann.Summons.Count, Ann.NonEquipItems.Count));
        if (pets > 0)
            Assert.Equal((4, 120), (Ann.Summons[0].CacheEntity!.Level, Ann.Summons[0].CacheEntity!.Exp));
    }

    [Fact]
    public void WhoHasNoFistsGetsSome()
    {
        // The generated weapon has a fixed id and a damage of at most 1, even at level 9.
        var fists = new Item().GenerateDefaultItem(new WeaponType { Name = "Bare" });
        Assert.Equal(("<DEFAULT_WEAPON>", ItemType.Weapon, 1f), (fists.Id, fists.ItemType, fists.DamageAmount.amount.GetAmount(9).max));
    }

    private static CharacterItem Take(string name, int amount = 1)
    {
        var item = Assets.Load<BaseItem>(name)!;
        GameInstance.AddItems([item]);
        GameInstance.PrepareRelatedData();
        return CharacterItem.Create(item, 1, amount);
    }

    private void Use(string name, int amount)
    {
        Ann.NonEquipItems = [Take(name, amount)];
        // The entry is passed along with its index 0, and a refused use fails the test here.
        Assert.True(((IUsableItem)Ann.NonEquipItems[0].GetItem()!).UseItem(Ann, 0, Ann.NonEquipItems[0]));
    }
}
