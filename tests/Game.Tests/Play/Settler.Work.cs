/*
 * Leads Hero from gathering by hand to a locked hut with a chest. Settle goes through the steps in
 * a fixed order, because tools and materials from one are needed in the next, and ends with Build.
 * Things come from PickUp, or from Hunt and Harvest, which switch on an automatic mode of the
 * controller and let Until bring him to the sources. Make crafts at a station, Order through the
 * crafting queue, and PutUp and PutUpBehind build by way of TryPutUp. The helpers send a request
 * and step the game until its effect shows, so a step that fails stops the story with its own
 * message.
 */
using Brevant;
using Engine.Storage;

namespace Play;

// From two hands to a hut: everything is asked of the server as the screens ask it.
internal sealed partial class Settler
{
    private const int PatienceAtSource = 30; // seconds

    private static PlayerCharacterController Controller => (PlayerCharacterController)BasePlayerCharacterController.Singleton!;

    private static void Settle()
    {
        Hero.IsImmune = true; // how to fight is another story
        PickUp("Branch", 20);
        PickUp("Grass", 24);
        PickUp("Stone", 9);

        // One that always burns would prove nothing about lighting it.
        var fire = Scenes.FindAll<CampfireEntity>().First(station => !station.isAlwaysOn);
        GoTo(fire);
        Hero.CallServerLightCampfire(fire.ObjectId, Id("Branch"), 8);
        StepUntil(() => fire.IsFire, "the fire doesn't burn");
        Tell("a fire burns");
        Make(fire, "MakeWoodenSpear", "SplitStone", "MakeStoneAxe", "MakeStonePickaxe", "WeaveCoat", "WeavePouch");
        Use("bag_basic_pouch");
        Wear("basic_armor");

        Wear("wooden_spear");
        Hunt("RawMeat", 1);
        Wear("StoneAxe");
        Harvest("Oak", "Log", 55);
        Wear("StonePickaxe");
        Harvest("Boulder", "Stone", 20);
        Harvest("Iron vein", "IronOre", 4);

        var furnace = Scenes.FindAll<FurnaceEntity>().First();
        GoTo(furnace);
        Make(furnace, "BurnCharcoal", "BurnCharcoal", "BurnCharcoal", "SmeltIron", "SmeltIron", "BlowBottle");
        var anvil = Scenes.FindAll<AnvilEntity>().First();
        GoTo(anvil);
        Make(anvil, "ForgeWoodAxe");
        Wear("WoodAxe");

        Teleport(new Vector3(108, 5.1f, 31)); // the shore
        Assert.True(Hero.CraftLiquidFromWaterSource());
        // The call above only says that filling was accepted; the bottle itself turns up later.
        StepUntil(() => Count("DirtyWaterBottle") > 0, "the lake fills no bottle");
        GoTo(fire);
        // The fire may have burnt down during the harvest and the work at furnace and anvil. This
        // time a log feeds it.
        if (!fire.IsFire)
            Hero.CallServerLightCampfire(fire.ObjectId, Id("Log"), 1);
        StepUntil(() => fire.IsFire, "the fire doesn't burn again");
        Make(fire, "BoilWater", "RoastOverFire");
        Use("RoastMeat");
        GoToTheSquare();
        Step(10);
        Build();
    }

    private static void Build()
    {
        Order(Hero.ObjectId, "MakeWorkbench", 1);
        // The bench has to stand before the door is ordered, since its ObjectId is the source of
        // that order. The other parts are made by Hero himself.
        var bench = PutUpBehind<QueuedWorkbenchEntity>("CraftingBench");
        Order(bench.ObjectId, "MakeDoor", 1);
        Order(Hero.ObjectId, "MakeFloor", 1);
        Order(Hero.ObjectId, "MakeWall", 3);
        Order(Hero.ObjectId, "MakeRoof", 1);
        Order(Hero.ObjectId, "MakeChest", 1);

        // The floor comes first, because door and walls take their places and their parent from
        // it.
        var floor = PutUp<BuildingEntity>("HouseFloor", Ahead(2.5f));
        // Sorted by distance, so the nearest side gets the door and it faces him. The three walls
        // ordered above fit a floor with four sides.
        var sides = floor.GameObject.GetAllInChildren<BuildingArea>().Where(area => area.buildingType == "Wall")
            .OrderBy(area => Vector3.Distance(area.Transform.Position, Hero.EntityTransform.Position)).ToArray();
        var door = PutUp<DoorEntity>("HouseDoor", sides[0].Transform.Position, floor);
        // Keeps the last wall after the loop; the roof takes its place and its parent from that
        // one.
        BuildingEntity wall = null!;
        foreach (var side in sides.Skip(1))
            wall = PutUp<BuildingEntity>("HouseWall", side.Transform.Position, floor);
        PutUp<BuildingEntity>("HouseRoof", wall.GameObject.GetInChildren<BuildingArea>()!.Transform.Position, wall);
        var chest = PutUpBehind<StorageEntity>("StorageChest");
        // Door and chest get the same password, the one the guest is told later.
        foreach (var building in new BuildingEntity[] { door, chest })
        {
            Hero.Building.CallServerLockBuilding(building.ObjectId);
            Hero.Building.CallServerSetBuildingPassword(building.ObjectId, Password);
        }
        Step(3);
        Assert.True(door.IsLocked && chest.IsLocked);

        Hero.Building.CallServerOpenStorage(chest.ObjectId, "");
        // The opened storage has to be known to the client as well, because the next request takes
        // the owner's id from there.
        StepUntil(() => chest.IsOpen && GameInstance.OpenedStorageType == StorageType.Building, "his own chest stays closed");
        var index = Hero.IndexOfNonEquipItem(Id("Stone"));
        GameInstance.ClientStorageHandlers!.RequestMoveItemToStorage(
            new()
            {
                storageType = StorageType.Building,
                storageOwnerId = GameInstance.OpenedStorageOwnerId!,
                inventoryItemIndex = index,
                inventoryItemAmount = 3,
                storageItemIndex = -1
            }, null);
        Step(5);
        GameInstance.ClientStorageHandlers.RequestCloseStorage(null);
        // At 20 steps a second this is three seconds, long enough for a save to begin before the
        // next line waits for it.
        Step(60); // the host saves every two seconds
        SaveFile.List(); // and this waits until it's written
        TellWhatIsThere();
    }

    /// <summary>
    /// The amount is what he carries in the end, not what is added: with 5 branches in the bag, 20
    /// means 15 more. A pickup that fails is simply tried again in the next round.
    /// </summary>
    private static void PickUp(string thing, int amount)
    {
        while (Count(thing) < amount)
        {
            ItemDropEntity? found = null;
            StepUntil(() => (found = Scenes.FindAll<ItemDropEntity>().FirstOrDefault(Gives)) is not null, $"nothing lies around: {thing}", 200);
            Teleport(found!.EntityTransform.Position);
            Hero.CallServerPickup(found.ObjectId);
            Step(5);
        }
        Tell($"gathered {amount} {thing}");

        // A drop counts if the thing is among its possible items. Entries without an item never
        // match, and hidden drops are left out.
        bool Gives(ItemDropEntity drop) => drop.itemDropManager.randomItems.Any(item => item.item?.DataId == Id(thing)) && drop.GameObject.ActiveInHierarchy;
    }

    private static void Hunt(string thing, int amount)
    {
        Controller.SetAutoCombat(true);
        // The search is passed as a function, because Until repeats it each round while beasts die
        // and new ones appear.
        Until(thing, amount, () => Scenes.FindAll<BaseMonsterCharacterEntity>()
            .Where(beast => !beast.IsDead() && !beast.IsInSafeArea && beast.Level <= 3 && beast.IsEnemy(Hero.GetInfo())));
        Controller.SetAutoCombat(false);
        // Switching the mode off isn't relied on to drop the target; without this he might go on
        // after it during the next step.
        Controller.ClearTarget(false);
        Tell($"hunted {amount} {thing}");
    }

    /// <summary>
    /// The source is compared with the displayed title, such as "Iron vein", but the thing is an
    /// item id, such as "IronOre".
    /// </summary>
    private static void Harvest(string source, string thing, int amount)
    {
        Controller.SetAutoHarvest(true);
        Until(thing, amount, () => Scenes.FindAll<HarvestableEntity>()
            .Where(plant => plant.Title == source && !plant.IsDead() && !plant.IsInSafeArea));
        Controller.SetAutoHarvest(false);
        Controller.ClearTarget(false);
        Tell($"harvested {amount} {thing}");
    }

    // The automatic modes work on what is near; he is brought there. Where he gets nothing he isn't brought again.
    private static void Until(string thing, int amount, Func<IEnumerable<BaseGameEntity>> findAll)
    {
        var inVain = new HashSet<BaseGameEntity>();
        // The last count seen, and the second in which something was last gained or a source was
        // given up.
        var (before, since) = (0, 0);
        for (var seconds = 0; Count(thing) < amount; seconds++)
        {
            // Seconds are counted in rounds of 20 steps. A round with a teleport takes 10 more, so
            // the real game time can be somewhat longer.
            Assert.True(seconds < 900, $"after a quarter of an hour there are {Count(thing)} {thing}");
            if (Count(thing) != before)
                (before, since) = (Count(thing), seconds);
            // Null when nothing suitable is left; the round then just passes, and something may
            // have grown back by the next.
            var source = findAll().Where(found => !inVain.Contains(found)).MinBy(DistanceTo);
            // If the last gain was at second 40, the nearest source is given up at second 70. The
            // count then starts again from 70, so the next one gets its full 30 seconds, too.
            if (source is not null && seconds - since >= PatienceAtSource)
            {
                inVain.Add(source);
                since = seconds;
            }
            else if (source is not null && DistanceTo(source) > 8)
            {
                Teleport(source.EntityTransform.Position + new Vector3(2, 0.5f, 0));
                Controller.ClearTarget(false); // or he runs back to what he was after, for ever
            }
            Step(20);
        }
    }

    private static float DistanceTo(BaseGameEntity entity) => Vector3.Distance(entity.EntityTransform.Position, Hero.EntityTransform.Position);

    private static void Make(CraftStationEntity station, params string[] formulas)
    {
        foreach (var formula in formulas)
        {
            // The whole inventory is compared as text, so Make needn't know what a formula yields;
            // any change counts as success. The formulas run one after the other, and each may use
            // what the former has made.
            var before = Describe(Hero.NonEquipItems);
            Hero.Building.CallServerCraftItemByCraftStation(station.ObjectId, Id(formula), 1);
            StepUntil(() => Describe(Hero.NonEquipItems) != before, $"{formula} makes nothing of {before}", 5);
            Tell(formula);
        }
    }

    private static void Order(uint source, string formula, int amount)
    {
        // Formula and product have different ids, MakeWall and HouseWall for instance, so the
        // product is looked up.
        var made = GameInstance.ItemCraftFormulas[Id(formula)].ItemCraft.CraftingItem!.Id;
        Hero.CallServerAppendCraftingQueueItem(source, Id(formula), amount);
        // Counts everything he carries, so he should have none of the product beforehand, or the
        // wait ends too early.
        StepUntil(() => Count(made) >= amount, $"{formula} makes nothing of {Describe(Hero.NonEquipItems)}", 60);
        Tell($"made {amount} {made}");
    }

    // Wherever there is room.
    private static T PutUpBehind<T>(string item) where T : BuildingEntity
    {
        // Seven directions from one side (90) past straight behind (180) to the other (270). Ahead
        // is left out, because the house is to stand there.
        for (var degrees = 90; degrees <= 270; degrees += 30)
        {
            var way = Vector3.Transform(Hero.EntityTransform.Forward, Quaternion.CreateFromAxisAngle(Vector3.UnitY, degrees * MathF.PI / 180));
            if (TryPutUp<T>(item, Hero.EntityTransform.Position + way * 2.5f, null) is { } built)
                return built;
        }
        throw new InvalidOperationException($"there is no room for {item}");
    }

    /// <summary>
    /// For parts whose place is fixed: the same spot is tried up to five times, with a pause
    /// between, instead of looking for another.
    /// </summary>
    private static T PutUp<T>(string item, Vector3 place, BuildingEntity? parent = null) where T : BuildingEntity
    {
        for (var attempt = 0; attempt < 5; attempt++)
        {
            if (TryPutUp<T>(item, place, parent) is { } built)
                return built;
            Step(60); // somebody may be walking there
        }
        throw new InvalidOperationException($"{item} doesn't stand");
    }

    private static T? TryPutUp<T>(string item, Vector3 place, BuildingEntity? parent) where T : BuildingEntity
    {
        // The request returns no building, so the new one is recognised by not having been there
        // before and by having Hero as its creator.
        var former = Scenes.FindAll<T>().ToHashSet();
        foreach (var beast in Scenes.FindAll<BaseMonsterCharacterEntity>().Where(beast => Vector3.Distance(beast.EntityTransform.Position, place) < 12))
            beast.Identity.NetworkDestroy(); // nothing can be built where an animal stands
        Step(2);
        // A parent id of 0 stands for a building that isn't attached to another.
        Hero.Building.CallServerConstructBuilding(Hero.IndexOfNonEquipItem(Id(item)), place, default, parent?.ObjectId ?? 0);
        Step(5);
        var built = Scenes.FindAll<T>().FirstOrDefault(building => !former.Contains(building) && building.IsCreator(Hero));
        if (built is not null)
            Tell($"built {item}");
        // Null tells the caller that nothing was built; whether to wait, turn or give up is
        // decided there.
        return built;
    }

    private static void Wear(string thing)
    {
        Step(40); // nobody changes his tool in the middle of a blow
        GameInstance.ClientInventoryHandlers!.RequestEquipItem(Hero, Hero.IndexOfNonEquipItem(Id(thing)), Hero.EquipWeaponSet, null, null);
        // Tools and weapons end up in the right hand, clothes among EquipItems, so both are
        // searched.
        StepUntil(() => Hero.EquipItems.Prepend(Hero.EquipWeapons.rightHand).Any(item => item.NotEmptySlot() && item.dataId == Id(thing)),
            $"he can't wear {thing}", 5);
    }

    private static void Use(string thing)
    {
        // Success is seen by the count going down, so it works for food as well as for a bag.
        var before = Count(thing);
        Hero.CallServerUseItem(Hero.IndexOfNonEquipItem(Id(thing)));
        StepUntil(() => Count(thing) < before, $"he can't use {thing}", 5);
    }

    private static void GoTo(BaseGameEntity station)
    {
        Teleport(station.EntityTransform.Position + new Vector3(1.7f, 0, 0));
        // Stations are asked for work right after this, and he may still be in the middle of a
        // blow from harvesting.
        StepUntil(() => Hero.CanDoActions(), "the last blow never ends");
    }

    private static void Teleport(Vector3 place)
    {
        // Set down slightly above the place, with a few steps to land before anything is asked of
        // him.
        Hero.Teleport(place + new Vector3(0, 0.2f, 0), Quaternion.Identity, false);
        Step(10);
    }

    private static Vector3 Ahead(float distance) => Hero.EntityTransform.Position + Hero.EntityTransform.Forward * distance;

    /// <summary>
    /// Counts only what isn't worn or held; a tool put on with Wear is no longer included.
    /// </summary>
    private static int Count(string item) => Hero.CountNonEquipItems(Id(item));

    private static int Id(string name) => BaseGameData.MakeDataId(name);
}
