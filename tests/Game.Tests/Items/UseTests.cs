namespace Items;

public class UseTests : LivingHeroTest
{
    private readonly StatusEffect poison = Make<StatusEffect>("Poison");
    private readonly StatusEffect chill = Make<StatusEffect>("Chill");

    public UseTests()
    {
        poison.buff.duration.baseAmount = chill.buff.duration.baseAmount = 60;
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
        antidote.buff.duration.baseAmount = 30;
        Use(antidote, 2);
        Assert.Equal(1, Ann.NonEquipItems.Single().amount);
        Assert.Equal([chill.DataId, antidote.DataId], Ann.Buffs.Select(entry => entry.dataId));
    }

    [Fact]
    public void TheLastGulpLeavesTheBottle()
    {
        Add(new LiquidContainerItem { Name = "Bottle" });
        var water = Add(new WaterWithContainerItem { Name = "Water", ContainerItemId = "Bottle", LiquidType = LiquidType.Water, maxStack = 5 });
        Use(water, 2);
        Assert.Equal((water, 1), (Ann.NonEquipItems.Single().GetItem(), Ann.NonEquipItems.Single().amount));
        water.UseItem(Ann, 0, Ann.NonEquipItems[0]);
        Assert.Equal("Bottle", Ann.NonEquipItems.Single().GetItem()!.Name);
    }

    [Theory]
    [InlineData(21, 0, false)]
    [InlineData(0, 19, false)]
    [InlineData(20, 20, true)]
    public void ARefusedPotionStays(int minLevel, int maxLevel, bool isDrunk)
    {
        Use(Add(new ExpPotionItem { Name = "Wisdom", minLevelToUse = minLevel, maxLevelToUse = maxLevel }), 1);
        Assert.Equal(isDrunk, Ann.NonEquipItems.Count == 0);
    }

    private void Use(UsableItem item, int amount)
    {
        Ann.NonEquipItems.Add(CharacterItem.Create(item, 1, amount));
        item.UseItem(Ann, 0, Ann.NonEquipItems[0]);
    }
}
