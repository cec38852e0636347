/*
 * Tests filling bottles at a well: what a refill costs and yields, when the well is empty, and
 * what happens without room. The constructor gives Ann three bottles and puts the well's trigger
 * around her. The tests then call CraftLiquidFromWaterSource and count bottles, water and
 * remaining refills.
 */
using Engine.Space;

namespace Living;

/// <summary>Ann at a well that holds two refills, with three bottles.</summary>
public class WaterTests : VillageTest
{
    private readonly LiquidContainerItem bottle;
    private readonly WaterWithContainerItem water;
    private readonly WaterSource well;

    public WaterTests()
    {
        bottle = Add(new LiquidContainerItem { Name = "Bottle", maxStack = 10, ContainUnit = 5 });
        // ContainerItemId names the bottle by its Name, so the two must match.
        water = Add(new WaterWithContainerItem { Name = "Water", maxStack = 5, LiquidType = LiquidType.Water, ContainerItemId = "Bottle" });
        Ann.IncreaseItems(CharacterItem.Create(bottle, 1, 3));
        var place = new GameObject("Well");
        var area = place.Add<SphereCollider>();
        (area.IsTrigger, area.Radius) = (true, 3);
        well = place.Add<WaterSource>();
        (well.LiquidType, well.IsInfinity, well.refillCount, well.refillDuration) = (LiquidType.Water, false, 2, 10);
        // Lets the trigger notice Ann, who already stands inside it.
        Step(3);
    }

    [Fact]
    public void AWellRunsDryAndFillsUpAgain()
    {
        // One refill turns a bottle into 5 water. Two give 10 and leave a bottle, so the third
        // fails because the well is empty.
        Assert.Equal((true, true, false), (Ann.CraftLiquidFromWaterSource(), Ann.CraftLiquidFromWaterSource(), Ann.CraftLiquidFromWaterSource()));
        Assert.Equal((1, 10, 0), (Ann.CountNonEquipItems(bottle.DataId), Ann.CountNonEquipItems(water.DataId), well.refillCount));
        // 11 seconds pass, enough for one refill at 10 seconds apiece but not for two.
        Step(110, 0.1);
        Assert.Equal(1, well.refillCount);
        well.GameObject.DestroyNow();
        Assert.False(Ann.CraftLiquidFromWaterSource());
    }

    [Fact]
    public void NoBottleIsLostForWantOfRoom()
    {
        Game.inventorySystem = InventorySystem.LimitSlots;
        // The bottles fill the single slot. Using one would still leave two in it, with no place
        // for the water.
        Game.baseSlotLimit = 1;
        Ann.ForceMakeCaches();
        Assert.False(Ann.CraftLiquidFromWaterSource());
        Assert.Equal((3, 0), (Ann.CountNonEquipItems(bottle.DataId), Ann.CountNonEquipItems(water.DataId)));
    }
}
