/*
 * Lets Ann use up items and checks what happens to the stack, her buffs, her skills and her
 * cooldowns. There are two ways in: Use puts a stack in the bag and calls the item's own UseItem,
 * while Ask and some tests go through CallServerUseItem, which takes a bag index and can refuse.
 * The constructor registers two ailments, poison and chill, that the cures work on.
 */
namespace Items;

public class UseTests : LivingHeroTest
{
    private readonly StatusEffect poison = Make<StatusEffect>("Poison");
    private readonly StatusEffect chill = Make<StatusEffect>("Chill");

    public UseTests()
    {
        poison.buff.duration.baseAmount = chill.buff.duration.baseAmount = 60;
        // Poison has to stand twice at once, or the three ApplyBuff calls in the first test would
        // not leave three buffs.
        poison.buff.maxStack.baseAmount = 2;
        GameInstance.AddStatusEffects([poison, chill]);
    }

    [Fact]
    public void AnAntidoteTakesEveryStackOfThePoison()
    {
        foreach (var effect in (StatusEffect[])[poison, chill, poison])
            Ann.ApplyBuff(effect.DataId, BuffType.StatusEffect, 1, Ann.GetInfo(), null);
        Assert.Equal(3, Ann.Buffs.Count);
        var antidote = Add(new PotionItem { Name = "Antidote", maxStack = 5, cureStatus = "Poison" });
        // With a duration of its own the antidote shows up among the buffs, so the final list
        // proves both the cure and the effect of the drink.
        antidote.buff.duration.baseAmount = 30;
        Use(antidote, 2);
        Assert.Equal(1, Ann.NonEquipItems.Single().amount);
        // Both poisons are gone for one antidote, the chill is untouched, and the antidote's buff
        // comes last.
        Assert.Equal([chill.DataId, antidote.DataId], Ann.Buffs.Select(entry => entry.dataId));
    }

    [Fact]
    public void TheLastGulpLeavesTheBottle()
    {
        Add(new LiquidContainerItem { Name = "Bottle" });
        var water = Add(new WaterWithContainerItem { Name = "Water", ContainerItemId = "Bottle", LiquidType = LiquidType.Water, maxStack = 5 });
        Use(water, 2);
        // While a gulp is left the bag holds nothing but the water. The bottle appears only when
        // the last unit is used.
        Assert.Equal((water, 1), (Ann.NonEquipItems.Single().GetItem(), Ann.NonEquipItems.Single().amount));
        water.UseItem(Ann, 0, Ann.NonEquipItems[0]);
        Assert.Equal("Bottle", Ann.NonEquipItems.Single().GetItem()!.Name);
    }

    /// <summary>
    /// Both bounds are inclusive: Ann is refused by a minimum of 21 and by a maximum of 19, and may
    /// drink when both are 20.
    /// </summary>
    [Theory]
    [InlineData(21, 0, false)]
    [InlineData(0, 19, false)]
    [InlineData(20, 20, true)]
    public void ARefusedPotionStays(int minLevel, int maxLevel, bool isDrunk)
    {
        var potion = Add(new ExpPotionItem { Name = "Wisdom", minLevelToUse = minLevel, maxLevelToUse = maxLevel });
        // The stated reason and the actual use have to agree, so FindWhyUnused is asked first and
        // the potion is used afterwards.
        Assert.Equal(isDrunk, Refusals.FindWhyUnused(potion, Ann) == UITextKeys.NONE);
        Use(potion, 1);
        Assert.Equal(isDrunk, Ann.NonEquipItems.Count == 0);
    }

    [Fact]
    public void OnlyAUseCoolsDown()
    {
        var feather = Add(new ResurrectionItem { Name = "Feather", useItemCooldown = 9 });
        var water = Add(new PotionItem { Name = "Water", useItemCooldown = 9 });
        Ann.NonEquipItems = [CharacterItem.Create(water), CharacterItem.Create(feather)];
        // The call answers true although the feather stays and no cooldown starts, so a true
        // answer does not prove that the item was used.
        Ask(1);
        Assert.Empty(Ann.SkillUsages);
        Ask(0);
        Assert.Equal(water.DataId, Assert.Single(Ann.SkillUsages).dataId);
        Assert.Equal(feather, Assert.Single(Ann.NonEquipItems).GetItem());
    }

    [Fact]
    public void ABookTeachesOnce()
    {
        var skill = Make<Skill>("Leap");
        GameInstance.AddSkills([skill]);
        // Two books in one stack: the first is spent on level 1, the second Ask leaves both the
        // level and the remaining book as they are.
        Ann.NonEquipItems = [CharacterItem.Create(Add(new SkillLearnItem { Name = "Book", usingSkill = skill, maxStack = 5 }), 1, 2)];
        Ask(0);
        Ask(0);
        Assert.Equal((1, 1), (Assert.Single(Ann.Skills).level, Ann.NonEquipItems[0].amount));
    }

    /// <summary>What lasts is of use in the next fight, and food fills up whoever is full.</summary>
    [Theory]
    [InlineData(0, 0, 0, 0, 0, true)]
    [InlineData(5, 0, 0, 0, 0, false)]
    [InlineData(0, 10, 0, 0, 0, false)]
    [InlineData(0, 0, 20, 0, 4, true)]
    [InlineData(0, 0, 20, 0, 5, false)]
    [InlineData(0, 0, 20, 6, 0, false)]
    public void Nothing_is_used_up_that_would_help_nobody(int wound, float duration, int water, int food, int thirst, bool isKept)
    {
        // A row that tests water gets no healing, so that only one effect decides. Of 20 water, a
        // thirst of 4 is too little to spend the potion on and a thirst of 5 is enough. A potion
        // with food in it is used even when nothing is missing.
        var healing = water == 0 ? 5 : 0;
        var potion = Add(new PotionItem
        {
            Name = "Potion",
            maxStack = 9,
            buff = new() { recoveryHp = new() { baseAmount = healing }, recoveryWater = new() { baseAmount = water }, recoveryFood = new() { baseAmount = food }, duration = new() { baseAmount = duration } },
        });
        Ann.NonEquipItems = [CharacterItem.Create(potion, 1, 2)];
        (Ann.CurrentHp, Ann.CurrentWater) = (Ann.MaxHp - wound, Ann.MaxWater - thirst);
        Step(1, 1);
        Assert.Equal(!isKept, Ann.CallServerUseItem(0));
        // The stack starts at two, so a refusal must leave two and a use exactly one.
        Assert.Equal(isKept ? 2 : 1, Ann.CountNonEquipItems(potion.DataId));
    }

    [Fact]
    public void ACureWaitsForItsAilmentAndASecondPouchForAnotherWearer()
    {
        // cureStatus names several ailments with a space between them, and one of them is enough:
        // poison alone makes the antidote usable.
        var antidote = Add(new PotionItem { Name = "Antidote", maxStack = 5, cureStatus = "Chill Poison" });
        // The buff may extend its duration, and still a second pouch is refused while the first is
        // worn.
        var pouch = Add(new BagItem { Name = "Pouch", maxStack = 5, buff = new() { duration = new() { baseAmount = 999 }, isExtendDuration = true } });
        Ann.NonEquipItems = [CharacterItem.Create(antidote, 1, 2), CharacterItem.Create(pouch, 1, 2)];
        Step(1, 1);
        Assert.False(Ann.CallServerUseItem(0));
        Ann.ApplyBuff(poison.DataId, BuffType.StatusEffect, 1, Ann.GetInfo(), null);
        Ask(0);
        Ask(1);
        Step(1, 1);
        Assert.False(Ann.CallServerUseItem(1));
        // Each stack has lost exactly one, so neither refusal has cost anything.
        Assert.Equal([1, 1], Ann.NonEquipItems.Where(entry => entry.NotEmptySlot()).Select(entry => entry.amount));
    }

    [Fact]
    public void WhatWasJustTakenUpWeighs()
    {
        Game.noInventoryWeightLimit = false;
        // One iron fits and a second does not. No step runs between taking the iron and asking
        // again, so a carried weight that was only refreshed with time would give the wrong answer
        // here.
        Iron.weight = 1;
        Assert.False(Ann.IncreasingItemsWillOverwhelming(Iron.DataId, 1));
        Ann.IncreaseItems(CharacterItem.Create(Iron));
        Assert.True(Ann.IncreasingItemsWillOverwhelming(Iron.DataId, 1));
    }

    private void Ask(int index)
    {
        Step(1, 1); // nobody uses two things at once
        Assert.True(Ann.CallServerUseItem(index));
    }

    /// <summary>
    /// The stack is added at the end of the bag but used from index 0, so the bag must be empty
    /// before the call.
    /// </summary>
    private void Use(UsableItem item, int amount)
    {
        Ann.NonEquipItems.Add(CharacterItem.Create(item, 1, amount));
        item.UseItem(Ann, 0, Ann.NonEquipItems[0]);
    }
}
