/*
 * Takes a lone hero with an emptied bag from loose finds on the ground to tools, clothes and a
 * bag, using the CallServer methods of the hero and his building component. Gather and Move bring
 * him to drops and pick them up, Make crafts at one campfire, and Count reads the bag, which is
 * how the stages are checked. The order matters: materials come first, the fire has to burn before
 * a formula yields anything, and the pouch has to be made before it can be used. Calls are
 * followed by steps, so that the world gets time to carry them out.
 */
using Brevant;

namespace Play;

/// <summary>Somebody who owns nothing but two hands.</summary>
public class FromNothingTests : PlayTest
{
    [Fact]
    public void WhatLiesAroundBecomesAFireToolsClothesAndABag()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        Hero.NonEquipItems = [];
        Gather("Branch", 10);
        Gather("Grass", 20);
        Gather("Stone", 5);
        Gather("Comfrey", 2);

        // A fire that is always on can't serve here, because the first attempt below has to meet a
        // cold one.
        var fire = Scenes.FindAll<CampfireEntity>().First(station => !station.isAlwaysOn);
        Move(fire.EntityTransform.Position + new Vector3(1.5f, 0, 0));
        Make("MakeWoodenSpear");
        Assert.Equal(0, Count("wooden_spear")); // nobody works at a cold fire
        Hero.CallServerLightCampfire(fire.ObjectId, BaseGameData.MakeDataId("Branch"), 3);
        StepUntil(() => fire.IsFire, "the fire doesn't burn");

        // Five dirty bottles go in, and a single BoilWater has to leave five clean ones and no
        // dirty one, which is the (5, 0) below.
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("DirtyWaterBottle")], 1, 5));
        foreach (var formula in new[] { "MakeWoodenSpear", "SplitStone", "MakeStoneAxe", "GrindPoultice", "WeaveCoat", "WeavePouch", "BoilWater" })
            Make(formula);
        Assert.All(["wooden_spear", "StoneAxe", "Poultice", "basic_armor", "bag_basic_pouch"], thing => Assert.Equal(1, Count(thing)));
        Assert.Equal((5, 0), (Count("water_bottle"), Count("DirtyWaterBottle")));

        // Read before the pouch is used, since only the growth by 8 slots is checked and not the
        // total.
        var room = Hero.CachedData.LimitItemSlot;
        Hero.CallServerUseItem(Hero.IndexOfNonEquipItem(BaseGameData.MakeDataId("bag_basic_pouch")));
        StepUntil(() => Hero.CachedData.LimitItemSlot == room + 8, "the bag makes no room");

        void Make(string formula)
        {
            Hero.Building.CallServerCraftItemByCraftStation(fire.ObjectId, BaseGameData.MakeDataId(formula), 1);
            Step(3);
        }
    }

    private static void Gather(string thing, int amount)
    {
        var dataId = BaseGameData.MakeDataId(thing);
        // The amount is a lower bound, as one drop may bring more than one piece. The 40 finds
        // keep the loop from going on for good when pickups yield nothing.
        for (var finds = 0; Count(thing) < amount; finds++)
        {
            Assert.True(finds < 40, $"there is too little to pick up: {thing}");
            ItemDropEntity? found = null;
            // The condition itself stores the drop it found, so found is set once StepUntil
            // returns.
            StepUntil(() => (found = Scenes.FindAll<ItemDropEntity>().FirstOrDefault(Gives)) is not null, $"nothing lies around: {thing}", 90);
            Move(found!.EntityTransform.Position);
            Hero.CallServerPickup(found.ObjectId);
            Step(5);
        }

        bool Gives(ItemDropEntity drop) => drop.itemDropManager.randomItems.Any(item => item.item?.DataId == dataId) && drop.GameObject.ActiveInHierarchy;
    }

    private static void Move(Vector3 place)
    {
        Hero.Teleport(place + new Vector3(0, 0.2f, 0), Quaternion.Identity, false);
        Step(5);
    }

    private static int Count(string item) => Hero.CountNonEquipItems(BaseGameData.MakeDataId(item));
}
