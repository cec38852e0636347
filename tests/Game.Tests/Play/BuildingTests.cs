/*
 * Drives the life of a building through a hosted game: an item from the bag becomes a structure,
 * which is then opened, locked, crafted at, mended, broken or loaded again after a restart. The
 * constructor starts the host with one character and clears the beasts off the square, so a test
 * begins on free ground. Build replaces Hero's bag and asks the server directly, while tests about
 * the preview go through the hotkey, PointAt and the controller. Requests are followed by Step or
 * StepUntil where their effect needs time to show.
 */
using Engine.Devices;
using Engine.Pictures;

namespace Play;

/// <summary>What players put up: from the bag into the world, used, and there again.</summary>
public class BuildingTests : PlayTest
{
    public BuildingTests()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        Step(5);
        GoToTheSquare();
        // Nothing can be built where an animal stands.
        foreach (var beast in Scenes.FindAll<BaseMonsterCharacterEntity>())
            beast.Identity.NetworkDestroy();
        Step(2);
    }

    /// <summary>
    /// Looked up on access and not kept in a field, so a test that stops the host and starts
    /// another gets the handlers in place at that moment.
    /// </summary>
    private static IServerStorageHandlers Storages => GameInstance.ServerStorageHandlers!;

    [Fact]
    public void AChestIsPutUpFilledAndThereAgainAfterARestart()
    {
        var chest = Build<StorageEntity>("StorageChest", Ahead(2));
        Assert.True(chest.IsCreator(Hero));
        // Build left the chest as the one thing in the bag, so finding no building item here shows
        // that putting it up has used it.
        Assert.DoesNotContain(Hero.NonEquipItems, item => item.GetItem() is BuildingItem);

        chest.OnActivate();
        StepUntil(() => chest.IsOpen, "the chest stays closed");
        Storages.SetStorageItems(chest.StorageId, [Make("Log", 7)]);
        Step(60); // it saves every two seconds, so that a kill costs no more
        // The save is read while the host still runs. This proves that the regular saving wrote
        // the chest, not the shutdown further down.
        var world = new WorldSaveData();
        world.LoadPersistentData(Hero.Id, BaseGameNetworkManager.CurrentMapInfo!.Id);
        Assert.Contains(world.buildings, building => building.Id == chest.Id);
        // Taken before the host stops, because the variable is given the newly loaded chest
        // afterwards and the two places are compared.
        var place = chest.Transform.Position;
        // Hero sends no request to close. Ten units behind him is far enough for the chest to
        // close by itself.
        Hero.Teleport(Ahead(-10), Quaternion.Identity, false);
        StepUntil(() => !chest.IsOpen, "it stays open behind him");
        Manager.StopHost();
        Step(5);

        PlayAlone(GameInstance.Singleton.SaveSystem.LoadCharacters().Single());
        chest = Scenes.FindAll<StorageEntity>().Single();
        Assert.Equal(place, chest.Transform.Position);
        // Empty slots are skipped, and Single fails on a second filled one, so the seven logs must
        // have come back as one stack.
        Assert.Equal(7, Storages.GetStorageItems(chest.StorageId).Single(item => item.NotEmptySlot()).amount);
    }

    /// <summary>
    /// x and z pick a point whose height is looked up in the terrain. The last value is the outcome
    /// expected of the preview and of the server alike.
    /// </summary>
    [Theory]
    [InlineData("Campfire", 108, 60, true)]
    [InlineData("HouseFloor", 110, 60, true)]
    [InlineData("Campfire", 76, 17, false)]
    [InlineData("HouseFloor", 50, 41, false)]
    public void MeadowSlopesBearItAndWaterDoesNot(string building, float x, float z, bool stands)
    {
        var ground = Assets.Load<Terrain>("Terrain/Countryside")!;
        var place = new Vector3(x, ground.HeightAt(x, z), z);
        // Checks the test's own data: where nothing should stand, the water level must be above
        // the ground. If the terrain changes, a row fails here and not in the building rules.
        Assert.Equal(!stands, ground.FindWater(place) > place.Y);
        Hero.Teleport(place + new Vector3(-3, 1, 0), Quaternion.Identity, true);
        Hero.NonEquipItems = [Make(building, 1)];
        Step(20);
        UICharacterHotkeys.SetupAndUseOtherHotkey(HotkeyType.Item, building);
        PointAt(place);
        Assert.Equal(stands, BasePlayerCharacterController.Singleton!.ConstructingBuildingEntity!.CanBuild());
        // This goes past the preview straight to the server, so a refusal has to come from the
        // server's own check and not from the client's.
        Hero.Building.CallServerConstructBuilding(0, place, default, 0);
        Step(3);
        // Asking for the creator leaves out building entities in the scene that Hero did not put
        // up.
        Assert.Equal(stands, Scenes.FindAll<BuildingEntity>().Any(built => built.IsCreator(Hero)));
    }

    [Fact]
    public void AStrangerNeedsThePasswordAndCantTryForEver()
    {
        var chest = Build<StorageEntity>("StorageChest", Ahead(2));
        Hero.Building.CallServerLockBuilding(chest.ObjectId);
        Hero.Building.CallServerSetBuildingPassword(chest.ObjectId, "1234");
        // Lock and password were set while Hero was the creator. Changing the creator afterwards
        // makes him the stranger; in the other order the two requests would already come from one.
        chest.CreatorId = "Bo";
        Assert.False(Opens("4321"));
        Assert.True(Opens("1234"));

        // Knowing the password gives the right to open, not to own: a stranger's requests to
        // unlock or pull down the chest must leave it locked and whole.
        Hero.Building.CallServerUnlockBuilding(chest.ObjectId);
        Hero.Building.CallServerDestroyBuilding(chest.ObjectId);
        Assert.True(chest.IsLocked);
        Assert.False(chest.IsDead());
        // Five wrong tries in a row are enough to shut him out, so that even the password that
        // worked above is then turned down.
        for (var i = 0; i < 5; i++)
            Opens("4321");
        Assert.False(Opens("1234"));

        // Tells whether the chest opened within five steps. It closes the chest again before
        // returning, or one success would make the next try look like another.
        bool Opens(string password)
        {
            Hero.Building.CallServerOpenStorage(chest.ObjectId, password);
            Step(5);
            var isOpen = chest.IsOpen;
            // The closing is not awaited; the steps after it give it time to finish before the
            // next try.
            Storages.CloseStorage(Hero.ConnectionId).Forget();
            Step(5);
            return isOpen;
        }
    }

    [Fact]
    public void AHouseGrowsPieceByPieceAndFallsWithItsFloor()
    {
        var floor = Build<BuildingEntity>("HouseFloor", Ahead(2.5f));
        // The floor's places for walls, sorted by distance from Hero: sides[0] is the edge nearest
        // to him and sides[^1] the farthest, so wall and door don't compete for one edge.
        var sides = floor.GameObject.GetAllInChildren<BuildingArea>().Where(area => area.buildingType == "Wall")
            .OrderBy(area => Vector3.Distance(area.Transform.Position, Hero.EntityTransform.Position)).ToArray();
        var wall = Build<BuildingEntity>("HouseWall", sides[^1].Transform.Position, floor);
        var door = Build<DoorEntity>("HouseDoor", sides[0].Transform.Position, floor);
        // The roof rests on an area of the wall and has the wall as its parent, which puts it two
        // levels above the floor.
        var roofPlace = wall.GameObject.GetInChildren<BuildingArea>()!.Transform.Position;
        var roof = Build<BuildingEntity>("HouseRoof", roofPlace, wall);
        // Build asks for no particular rotation, so the wall must have taken this one from the
        // edge it was put on.
        Assert.Equal(sides[^1].Transform.Rotation, wall.Transform.Rotation);

        door.OnActivate();
        Assert.True(door.IsOpen);
        // The floor alone is destroyed. Wall and door have to follow as its children, and the roof
        // as the child of the wall.
        floor.Destroy();
        StepUntil(() => !wall.Exists() && !door.Exists() && !roof.Exists(), "the house floats");
        var left = Scenes.FindAll<ItemDropEntity>().Where(drop => drop.GivenType == RewardGivenType.BuildingDestroyed).ToArray();
        Assert.NotEmpty(left);
        // What is left must lie within one unit of Hero's height, so nothing may hang in the air
        // where the roof was.
        Assert.All(left, drop => Assert.InRange(drop.EntityTransform.Position.Y, Hero.EntityTransform.Position.Y - 1, Hero.EntityTransform.Position.Y + 1));
    }

    [Fact]
    public void WhatStoodOnAFloorThatWasFallingWhenTheGameEndedFallsToo()
    {
        // Imitates a save made in the middle of a collapse: the floor has 0 hit points, while its
        // wall still has 5 and names it as parent. The third piece names a parent that isn't in
        // the list.
        SavedBuildings.Place([Save("floor", "HouseFloor", "", 0), Save("wall", "HouseWall", "floor", 5), Save("other", "HouseWall", "lost", 5)]);
        StepUntil(() => !GameInstance.ServerBuildingHandlers.TryGetBuilding<BuildingEntity>("wall", out _), "the wall floats");
        // A missing parent doesn't count as a fallen one. This is checked after the first wall has
        // gone, so the other has had the same time to fall.
        Assert.True(GameInstance.ServerBuildingHandlers.TryGetBuilding<BuildingEntity>("other", out _));

        // The save refers to the entity and not to the item, so the entity's id is found through
        // the building item with the given id.
        static BuildingSaveData Save(string id, string item, string parent, int hp) => new()
        {
            Id = id,
            ParentId = parent,
            CurrentHp = hp,
            Position = Ahead(3),
            CreatorId = "",
            CreatorName = "",
            EntityId = GameInstance.Items.Values.OfType<BuildingItem>().Single(building => building.Id == item).BuildingEntity!.EntityId,
        };
    }

    [Fact]
    public void ABundleOnTheGroundIsNotInTheWayAndCanStillBePickedUp()
    {
        foreach (var building in new[] { "HouseFloor", "StorageChest" })
        {
            var feathers = BaseGameData.MakeDataId("Feather");
            Hero.NonEquipItems = [Make("Feather", 7)];
            // He drops the feathers from four units ahead and then goes back, so that the bundle
            // lies on the site and not under his own feet. His rotation is kept for the trip.
            Hero.Teleport(Ahead(4), Hero.EntityTransform.Rotation, true);
            Hero.CallServerDropItem(0, 7);
            GoToTheSquare();
            Step(5);
            var bundle = Scenes.FindAll<ItemDropEntity>().Single(drop => drop.ItemDropData.dataId == feathers);
            var built = Build<BuildingEntity>(building, bundle.EntityTransform.Position);
            Hero.CallServerPickup(bundle.ObjectId);
            Step(5);
            // The feathers had left the bag and Build has replaced it since, so these seven must
            // come from the bundle, picked up with a building on top of it.
            Assert.Equal(7, Hero.CountNonEquipItems(feathers));
            built.Destroy();
            // Gives the destroyed building time to go before the next round needs the same ground.
            Step(60);
        }
    }

    [Fact]
    public void AFireBurnsItsFuelDownAndRoastsWhatLiesInIt()
    {
        var fire = Build<CampFireEntity>("Campfire", Ahead(2));
        fire.OnActivate();
        StepUntil(() => fire.IsOpen, "nobody looks into the fire");
        // Nothing has been put into the fire yet, so it must refuse to be lit.
        Hero.Building.CallServerTurnOnCampFire(fire.ObjectId);
        Assert.False(fire.IsTurnOn);

        Storages.SetStorageItems(fire.StorageId, [Make("Log", 1), Make("RawMeat", 2), Make("DirtyWaterBottle", 3)]);
        Hero.Building.CallServerTurnOnCampFire(fire.ObjectId);
        Assert.True(fire.IsTurnOn);
        for (var i = 0; i < 20; i++)
            Step(20); // of a second each
        Assert.Equal(2, Count("RoastMeat"));
        // Things change one for one: two raw pieces give two roast ones, and three dirty bottles
        // give three of clean water, with no empty bottle left beside them.
        Assert.Equal((3, 0), (Count("water_bottle"), Count("Bottle")));
        StepUntil(() => !fire.IsTurnOn, "it burns on air", 80);
        // Amounts aren't negative, so a sum of 0 means that the log is used up and that no
        // charcoal is left either.
        Assert.Equal(0, Count("Log") + Count("Charcoal"));

        // Adds up the amounts over the stacks with this id and gives 0 if there are none. An item
        // that can't be resolved gives null and is passed over.
        int Count(string id) => Storages.GetStorageItems(fire.StorageId).Where(item => item.GetItem()?.Id == id).Sum(item => item.amount);
    }

    [Fact]
    public void WoodAndStoneBecomeAWorkbenchAndThatMakesArrows()
    {
        Hero.NonEquipItems = [Make("Log", 11), Make("Stone", 5), Make("Feather", 2)];
        // The bag holds enough for these arrows, as the end of the test shows even after the
        // workbench is paid for. The refusal is therefore due to the missing workbench.
        Craft("MakeArrows");
        Assert.Equal(0, Count("Arrow"));
        Craft("MakeWorkbench");
        Assert.Equal(0, Count("CraftingBench")); // not at once, without a house
        Hero.Skills = [CharacterSkill.Create(GameInstance.HouseData!, 1)];
        Craft("MakeWorkbench");
        Assert.Equal(1, Count("CraftingBench"));

        // Build would replace the bag and with it the material left for the arrows, so the request
        // is made by hand. The slot is looked up because it depends on what the crafting left.
        Hero.Building.CallServerConstructBuilding(Hero.IndexOfNonEquipItem(BaseGameData.MakeDataId("CraftingBench")), Ahead(2), default, 0);
        Step(10);
        var workbench = Scenes.FindAll<QueuedWorkbenchEntity>().Single();
        Assert.Contains(workbench, Hero.GetInChildren<Brevant.DetectiveBuilding>()!.BuildingEntityList);
        Hero.CallServerAppendCraftingQueueItem(workbench.ObjectId, BaseGameData.MakeDataId("MakeArrows"), 1);
        Assert.Single(workbench.QueueItems);
        // An order takes time and leaves the queue when it is done. This single order yields fifty
        // arrows.
        StepUntil(() => workbench.QueueItems.Count == 0, "it's never done");
        Assert.Equal(50, Count("Arrow"));

        void Craft(string id) => Hero.Building.CallServerCraftItemByCraftStation(0, BaseGameData.MakeDataId(id), 1);
        int Count(string id) => Hero.CountNonEquipItems(id);
    }

    [Fact]
    public void MendingCostsWhatOneHasAndABrokenChestLeavesItsThings()
    {
        var chest = Build<StorageEntity>("StorageChest", Ahead(2));
        Storages.SetStorageItems(chest.StorageId, [Make("Feather", 7)]);
        chest.CurrentHp = 40;
        Hero.Gold = 25;
        Hero.Building.CallServerRepairBuilding(chest.ObjectId);
        Hero.Building.CallServerRepairBuilding(chest.ObjectId);
        // One gold mends one point: 25 gold take the chest from 40 to 65 and empty the purse. The
        // second request must not go on mending for nothing.
        Assert.Equal((65, 0), (chest.CurrentHp, Hero.Gold));

        var axe = GameInstance.Items.Values.OfType<WeaponItem>().Single(item => item.Id == "WarAxe");
        // Lowest and highest damage are the same, which leaves nothing to chance, and 70 is more
        // than the 65 points left.
        var blow = new Dictionary<DamageElement, MinMaxFloat> { [GameInstance.Singleton.DefaultDamageElement] = new(70, 70) };
        chest.ApplyDamage(HitBoxPosition.None, default, Hero.GetInfo(), blow, CharacterItem.Create(axe), null, 0, 1);
        Assert.True(chest.IsDead());
        // The contents now lie on the ground, so the storage must be shut, or the feathers could
        // be had twice.
        Assert.False(Storages.CanAccessStorage(Hero, chest.StorageId));
        var feathers = BaseGameData.MakeDataId("Feather");
        Assert.Equal(7, Scenes.FindAll<ItemDropEntity>().Single(drop => drop.ItemDropData.dataId == feathers).ItemDropData.amount);
        Manager.StopHost(); // before it has gone
        Step(5);
        PlayAlone(GameInstance.Singleton.SaveSystem.LoadCharacters().Single());
        Assert.Empty(Scenes.FindAll<StorageEntity>());
    }

    [Fact]
    public void ThePlayerSeesWhereItWillStandAndWhereItCant()
    {
        Hero.NonEquipItems = [Make("StorageChest", 1)];
        var controller = (BrevantCharacterController)BasePlayerCharacterController.Singleton!;
        UICharacterHotkeys.SetupAndUseOtherHotkey(HotkeyType.Item, "StorageChest");
        PointAt(Ahead(20));
        var preview = controller.ConstructingBuildingEntity!;
        // Twenty units is farther than he can build, so the preview has to stop within its own
        // build distance.
        Assert.InRange(Vector3.Distance(Hero.EntityTransform.Position, preview.Transform.Position), 4, preview.buildDistance);
        // The second vector is one unit long in the direction he faces, so the product is the
        // distance ahead of him. A preview equally far off but to the side or behind would fail.
        Assert.True(Vector3.Dot(preview.Transform.Position - Hero.EntityTransform.Position, Ahead(1) - Hero.EntityTransform.Position) > 4);
        PointAt(Hero.EntityTransform.Position);
        Assert.False(preview.CanBuild());
        // Press and release are seen in separate steps, which makes this a whole click, on a spot
        // that is taken by Hero himself.
        Mouse.Set(MouseButton.Left, true);
        Step();
        Mouse.Set(MouseButton.Left, false);
        Step();
        Assert.True(preview.Exists(), "a click in vain ends the search");
        PointAt(Ahead(3));
        Assert.True(preview.CanBuild());
        // Compares references: the preview must wear the loaded material itself, not a copy that
        // looks the same.
        Assert.Same(Assets.Load<Material>("BuildGood"), preview.GetInChildren<BuildingMaterial>()!.meshRenderer!.Material);

        Mouse.Set(MouseButton.Left, true);
        Step();
        Mouse.Set(MouseButton.Left, false);
        controller.ConfirmBuild();
        Step(3);
        Assert.False(preview.Exists());
        // Single shows that the click and the call to ConfirmBuild together made one chest, and
        // IsSpawned that it isn't a leftover preview.
        Assert.True(Scenes.FindAll<StorageEntity>().Single().Identity.IsSpawned);

    }

    /// <summary>A tree, a boulder or a roof: whoever points at one means the ground.</summary>
    [Fact]
    public void AFireStandsOnNothingThatStandsOnTheGround()
    {
        var block = new GameObject("Block").Add<Engine.Space.BoxCollider>();
        block.Size = new(1, 2.4f, 1);
        // The block is 2.4 high, so its middle has to be 1.2 up for it to stand on the ground.
        block.Transform.Position = Ahead(3) + Vector3.UnitY * 1.2f;
        var top = Ahead(3) + Vector3.UnitY * 2.4f;
        Hero.NonEquipItems = [Make("Campfire", 1)];
        Step(2);
        Hero.Building.CallServerConstructBuilding(0, top, default, 0);
        Step(3);
        Assert.DoesNotContain(Scenes.FindAll<CampFireEntity>(), fire => fire.IsCreator(Hero));

        UICharacterHotkeys.SetupAndUseOtherHotkey(HotkeyType.Item, "Campfire");
        PointAt(top - Vector3.UnitY);
        // The top is 2.4 above Hero's height, so the preview may lie between 1.6 below that height
        // and 0.9 above it: on the ground, not on the block.
        Assert.InRange(BasePlayerCharacterController.Singleton!.ConstructingBuildingEntity!.Transform.Position.Y, top.Y - 4, top.Y - 1.5f);
    }

    [Fact]
    public void WithoutAMouseItStandsAhead()
    {
        InputManager.IsPhone = true;
        Hero.NonEquipItems = [Make("StorageChest", 1)];
        var bag = new GameObject("bag");
        // A blocking interface is present while the item is used, and it must not keep the chest
        // from being put up.
        bag.Add<UIBlockController>();
        UICharacterHotkeys.SetupAndUseOtherHotkey(HotkeyType.Item, "StorageChest");
        Step(3);
        Assert.True(Scenes.FindAll<StorageEntity>().Single().Identity.IsSpawned);
    }

    [Fact]
    public void WallsSnapToTheEdgeThatThePlayerPointsAt()
    {
        var floor = Build<BuildingEntity>("HouseFloor", Ahead(2.5f));
        Hero.NonEquipItems = [Make("HouseWall", 1)];
        UICharacterHotkeys.SetupAndUseOtherHotkey(HotkeyType.Item, "HouseWall");
        foreach (var edge in floor.GameObject.GetAllInChildren<BuildingArea>().Where(area => area.buildingType == "Wall"))
        {
            PointAt(edge.Transform.Position);
            var preview = BasePlayerCharacterController.Singleton!.ConstructingBuildingEntity!;
            // Compared as a pair, so the preview must have snapped to this very edge and be
            // allowed to stand there.
            Assert.Equal((edge, true), (preview.BuildingArea, preview.CanBuild()));
        }
        // A click is heard before the preview has found its place.
        var controller = BasePlayerCharacterController.Singleton!;
        var chosen = controller.ConstructingBuildingEntity!.BuildingArea!.Transform;
        // The preview still sits on the last edge of the loop and is pushed 0.9 along it, as if it
        // hadn't snapped yet. The wall must nevertheless end up within 0.01 of the edge's place.
        controller.ConstructingBuildingEntity.Transform.Position += chosen.Right * 0.9f;
        controller.ConfirmBuild();
        Step(3);
        Assert.Contains(Scenes.FindAll<BuildingEntity>(), wall => wall != floor && Vector3.Distance(wall.Transform.Position, chosen.Position) < 0.01f);
    }

    [Fact]
    public void RequestsThatLieChangeNothing()
    {
        var chest = Build<StorageEntity>("StorageChest", Ahead(2));
        Hero.NonEquipItems = [Make("StorageChest", 1), Make("HouseWall", 1), Make("Log", 1)];
        var ground = Hero.EntityTransform.Position;
        // Slot 0 holds a real chest, so the place is what's wrong in these four: too far off, not
        // a number, taken by the other chest, and three units up in the air.
        Ask(0, ground + new Vector3(30, 0, 0), 0);
        Ask(0, new Vector3(float.NaN), 0);
        Ask(0, chest.Transform.Position, 0);
        Ask(0, Ahead(-2) + new Vector3(0, 3, 0), 0);
        // Here the place is good and the rest is wrong: a chest as parent, a wall without a floor,
        // a log that is no building, and two slots outside the bag.
        Ask(0, Ahead(-2), chest.ObjectId);
        Ask(1, Ahead(-2), 0);
        Ask(2, Ahead(-2), 0);
        Ask(-1, Ahead(-2), 0);
        Ask(99, Ahead(-2), 0);
        Assert.Single(Scenes.FindAll<BuildingEntity>(), building => !building.IsSceneObject);
        Assert.Equal(3, Hero.NonEquipItems.Count(item => item.NotEmptySlot()));
        // The same slot and place with nothing false about them go through, so the refusals above
        // were not due to the site.
        Ask(0, Ahead(-2), 0); // the truth
        Assert.Equal(2, Scenes.FindAll<StorageEntity>().Count());

        static void Ask(int itemIndex, Vector3 place, uint parentObjectId)
        {
            Hero.Building.CallServerConstructBuilding(itemIndex, place, default, parentObjectId);
            Step(3);
        }
    }

    /// <summary>
    /// Single throws on an unknown or doubled id, so a misspelt name fails here and not later as an
    /// empty slot.
    /// </summary>
    private static CharacterItem Make(string id, int amount) =>
        CharacterItem.Create(GameInstance.Items.Values.Single(item => item.Id == id), 1, amount);

    /// <summary>
    /// Reckoned from where Hero stands and looks at the moment of the call, so the same distance
    /// means another place once he has moved. Negative distances lie behind him.
    /// </summary>
    private static Vector3 Ahead(float distance) => Hero.EntityTransform.Position + Hero.EntityTransform.Forward * distance;

    /// <summary>
    /// Throws away whatever Hero carried, so that slot 0 is sure to hold the item. The new building
    /// is found by comparing with those of its type from before, and the test fails if none or
    /// several were added. Without a parent, id 0 is sent.
    /// </summary>
    private static T Build<T>(string itemId, Vector3 place, BuildingEntity? parent = null) where T : BuildingEntity
    {
        var former = Scenes.FindAll<T>().ToHashSet();
        Hero.NonEquipItems = [Make(itemId, 1)];
        Hero.Building.CallServerConstructBuilding(0, place, default, parent?.ObjectId ?? 0);
        Step(3);
        return Assert.Single(Scenes.FindAll<T>(), building => !former.Contains(building));
    }

    /// <summary>
    /// The pixel that shows a place shifts when the camera moves, so the aim is taken afresh before
    /// each of the five steps.
    /// </summary>
    private static void PointAt(Vector3 place)
    {
        for (var i = 0; i < 5; i++)
        {
            var pixel = Camera.Main!.WorldToScreen(place);
            Mouse.MoveTo(new Vector2(pixel.X, pixel.Y));
            Step();
        }
    }
}
