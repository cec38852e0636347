using Engine.Pictures;
using Engine.Space;

namespace Play;

public class CountrysideTests : PlayTest
{
    [Fact]
    public void EveryMonsterAndEverythingThatLiesAroundCanBeWalkedTo()
    {
        Enter();
        var route = new Route();
        AssertIsInhabited();
        AssertPeopleAreWalkedAround(route);
        foreach (var monster in Scenes.FindAll<MonsterCharacterEntity>())
        {
            Navigation.FindRoute(Hero.EntityTransform.Position, monster.EntityTransform.Position, route);
            Assert.True(route.Status == RouteStatus.Complete, $"there is no way to {monster.Title} at {monster.EntityTransform.Position}");
        }
        var wanted = Scenes.FindAll<ItemDropSpawnArea>().Where(area => area.to - area.from >= 24).Sum(area => area.amount);
        StepUntil(() => Scenes.FindAll<ItemDropEntity>().Length >= wanted, "some things find no place", 90);
        // What has its hours lies in the lake.
        foreach (var thing in Scenes.FindAll<ItemDropEntity>().Where(thing => thing.SpawnArea is ItemDropSpawnArea { to: 24 }))
        {
            Navigation.FindRoute(Hero.EntityTransform.Position, thing.EntityTransform.Position, route);
            Assert.True(route.Status == RouteStatus.Complete, $"there is no way to {thing.Title} at {thing.EntityTransform.Position}");
        }
    }

    [Fact]
    public void WhoeverFetchesHisFirstWaterMeetsNoWolf()
    {
        Enter();
        var village = Hero.EntityTransform.Position;
        var pool = Scenes.FindAll<WaterSource>().Single(source => source.Name == "Pool").Transform.Position;
        foreach (var area in Scenes.FindAll<MonsterSpawnArea>())
        {
            if (area.entityTemplate is not { CharacterDatabase: { characteristic: MonsterCharacteristic.Aggressive } beast } template)
                continue;
            var reach = area.randomRadius + template.GameObject.Get<MonsterActivityComponent>()!.randomWanderDistance + beast.VisualRange;
            for (var share = 0f; share <= 1; share += 0.05f)
            {
                var apart = Vector3.Lerp(village, pool, share) - area.Transform.Position;
                Assert.True((apart with { Y = 0 }).Length() > reach, $"{area.Name} see who fetches water");
            }
        }
    }

    // Over the slopes between them one gets above some.
    [Fact]
    public void NobodyFallsIntoTheRocksAtTheRim()
    {
        const float Knee = 0.5f;
        Enter();
        var land = Scenes.FindFirst<TerrainCollider>()!.Terrain!;
        var walker = new GameObject("Walker") { Layer = Hero.GameObject.Layer }.Add<Mover>();
        foreach (var rock in land.Buttresses)
        {
            var middle = rock.At(0, -rock.Depth / 2, 0);
            if (land.RockTops.HeightAt(new(middle.X, middle.Z)) is not { } top || top < land.HeightAt(middle.X, middle.Z) + 2 * Knee)
                continue;
            walker.Transform.Position = middle with { Y = top + walker.Height };
            for (var i = 0; i < 20; i++)
                walker.Move(-Vector3.UnitY * Knee);
            var feet = walker.Transform.Position - Vector3.UnitY * (walker.Height / 2);
            Assert.True(!(land.RockTops.HeightAt(new(feet.X, feet.Z)) > feet.Y + Knee), $"{feet} lies within a rock");
        }
    }

    [Fact]
    public void NobodyRollsOutOfAFightIntoASafeArea()
    {
        const float SomeRolls = 15;
        Enter();
        var tooNear =
            from area in Scenes.FindAll<MonsterSpawnArea>()
            where area.entityTemplate is { CharacterDatabase.characteristic: MonsterCharacteristic.Aggressive, Name: not "Rooster" } // who may
            from peace in Scenes.FindAll<SafeArea>()
            let apart = ((area.Transform.Position - peace.Transform.Position) with { Y = 0 }).Length()
            where apart - area.randomRadius - peace.GameObject.Get<SphereCollider>()!.Radius < SomeRolls
            select $"{area.Name} beside {peace.GameObject.Name}";
        Assert.Empty(tooNear);
    }

    [Fact]
    public void TheFirstEveningComesAfterAQuarterOfAnHourAndLaterOnesAsOften()
    {
        Enter();
        var day = GameInstance.Singleton.DayNightTimeUpdater;
        Step(1, 0.1);
        Assert.InRange(day.TimeOfDay, 7.4f, 7.7f);
        Pass(900);
        Assert.InRange(day.TimeOfDay, 17, 18.5f);
        Pass(200);
        var hour = day.TimeOfDay;
        Assert.True(hour > 19.5f);
        Pass(900);
        Assert.Equal(hour, day.TimeOfDay, 0.1f);

        void Pass(int seconds)
        {
            for (var i = 0; i < seconds * 10; i++)
                day.UpdateTimeOfDay(0.1f);
        }
    }

    [Fact]
    public void TheTowerClockLosesAWheelWhenItIsRight()
    {
        Enter();
        var day = GameInstance.Singleton.DayNightTimeUpdater;
        foreach (var right in new[] { 5.1f, 17.1f })
        {
            day.SetTimeOfDay(right);
            StepUntil(() => Find() is not null, "nobody can have it", 30);
            Hero.Teleport(Find()!.EntityTransform.Position, Quaternion.Identity, true);
            Step(5);
            Hero.CallServerPickup(Find()!.ObjectId);
            StepUntil(() => Hero.CountNonEquipItems(BaseGameData.MakeDataId("ClockWheel")) > 0, "he can't pick it up");
            Hero.NonEquipItems.Clear();
            Hero.PrivateBools.Clear(); // as if he hadn't been here yet
            Assert.NotNull(Find());
            day.SetTimeOfDay(12);
            Step(60);
            Assert.NotNull(Find()); // not before his eyes
            Hero.Teleport(Hero.EntityTransform.Position + new Vector3(0, 0, 60), Quaternion.Identity, true);
            StepUntil(() => Find() is null, "it lies there at any hour");
            Step(400);
            Assert.Null(Find());
        }

        static ItemDropEntity? Find() => Scenes.FindAll<ItemDropEntity>().FirstOrDefault(thing => thing.Identity.IsSpawned && thing.Name.StartsWith("ClockWheel"));
    }

    [Fact]
    public void NobodyIsBittenWhileHeTalks()
    {
        Enter();
        var exposed = Scenes.FindAll<NpcEntity>().Where(somebody => somebody.Identity.IsSpawned)
            .Where(somebody => !SafeArea.IsAt(somebody.EntityTransform.Position + somebody.EntityTransform.Forward * 1.5f + Vector3.UnitY));
        Assert.Empty(exposed.Select(somebody => somebody.Title));
    }

    [Theory]
    [InlineData("Wolf", 1, 1)] // he can take no more
    [InlineData("Wolf", 5, 3)]
    [InlineData("CampGuard", 5, 2)] // the third only hears it
    [InlineData("Bear", 5, 2)]
    public void WhoHearsHowOneOfHisKindIsStruckJoinsInOrWatches(string kind, int level, int expected)
    {
        Enter();
        Hero.Level = level;
        var beasts = Scenes.FindAll<MonsterCharacterEntity>().Where(beast => beast.CharacterDatabase!.Id == $"{kind}_MonsterCharacter").Take(3).ToArray();
        // In the light, in a row, and out of their sight.
        var place = new Vector3(90, 5.8f, 140);
        Hero.Teleport(place, Quaternion.Identity, false);
        for (var i = 0; i < beasts.Length; i++)
        {
            beasts[i].Get<MonsterActivityComponent>()!.maxDistanceFromSpawnPoint = 0; // this is far from their home
            beasts[i].Teleport(place + new Vector3(-14, 0, i * 4), Quaternion.Identity, true);
        }
        Step(5);
        Assert.All(beasts, beast => Assert.Null(beast.GetTargetEntity()));
        Array.ForEach(beasts, beast => beast.IsImmune = false); // or those on their way home already would leave him alone
        beasts[0].NotifyEnemySpotted(Hero);
        beasts[0].SetAttackTarget(Hero);
        Step(1);
        Assert.Equal(expected, beasts.Count(beast => beast.GetTargetEntity() == Hero));
        Step(12);
        Assert.All(beasts, beast => Assert.InRange(Angles.Between(beast.EntityTransform.Forward, MapPlane.Along(place - beast.EntityTransform.Position)), 0, 25));
    }

    /// <summary>The clock loses something at its hours, and whoever swims there then still finds it.</summary>
    [Fact]
    public void WhatHasItsHoursStaysForWhoeverIsNear()
    {
        Enter();
        var clock = GameInstance.Singleton.DayNightTimeUpdater;
        var (wheel, island) = (BaseGameData.MakeDataId("ClockWheel"), new Vector3(109, 5, 7));
        clock.SetTimeOfDay(6);
        StepUntil(() => Find() is not null, "nothing falls", 60);
        Hero.Teleport(island + new Vector3(0, 0, 12), Quaternion.Identity, false);
        clock.SetTimeOfDay(9);
        Step(100);
        Assert.NotNull(Find());
        Hero.Teleport(island + new Vector3(0, 1, 110), Quaternion.Identity, false);
        StepUntil(() => Find() is null, "it stays for ever", 10);

        ItemDropEntity? Find() => Scenes.FindAll<ItemDropEntity>().FirstOrDefault(thing => thing.itemDropManager.MayGive(GameInstance.Items[wheel]));
    }

    [Fact]
    public void TheBarOnTheWayThereMovesEvenly()
    {
        Enter();
        var bar = new Bar();
        MainLoop.HasWindow = true;
        try
        {
            ((IWorksAhead)Scenes.FindFirst<TerrainView>()!).WorkAhead(bar);
        }
        finally
        {
            MainLoop.HasWindow = false;
        }
        Assert.InRange(bar.Longest, 0, 0.2f);
        Assert.Equal(1, bar.Last, 0.01f);
    }

    [Fact]
    public void OneSwimsInTheLakeAndWalksInTheBrook()
    {
        Enter();
        Assert.True(IsSwimmingAt(new Vector3(84, 3.6f, 0)));
        Assert.False(IsSwimmingAt(new Vector3(38, 4.6f, 52)));
        Assert.False(IsSwimmingAt(new Vector3(50, 6.1f, 41)));
        Assert.False(Navigation.NearestPoint(new Vector3(84, 1.1f, 0), 2, out _), "beasts would walk on the bottom of the lake");
    }

    [Fact]
    public void OneTakesTheBridgeRatherThanTheRiverBesideIt()
    {
        Enter();
        var route = new Route();
        var terrain = Scenes.FindFirst<TerrainCollider>()!.Terrain!;
        Assert.True(Navigation.FindRoute(OnGround(66, 40), OnGround(53, 24), route) && route.Status == RouteStatus.Complete);
        for (var i = 1; i < route.Corners.Count; i++)
        {
            for (var share = 0f; share <= 1; share += 0.05f)
            {
                var place = Vector3.Lerp(route.Corners[i - 1], route.Corners[i], share);
                Assert.False(terrain.FindWater(place) > place.Y + 0.5f, $"he wades at {place}");
            }
        }

        Vector3 OnGround(float x, float z) => new(x, terrain.HeightAt(x, z), z);
    }

    [Fact]
    public void AClickOnTheBridgeNeverMeansTheRiver()
    {
        Enter();
        var bridge = Scenes.FindAll<MeshCollider>().Single(collider => collider.Name == "Bridge").Transform;
        for (var along = -5.5f; along < 5.5f; along += 0.01f)
        {
            Assert.True(Physics.Raycast(bridge.ToWorld(new Vector3(0.3f, 2, along)), -Vector3.UnitY, 9, out var hit));
            Assert.InRange(hit.Distance, 1.9f, 2.1f);
        }
    }

    [Fact]
    public void AStepIntoTheLightLeadsToAnotherLand()
    {
        Enter();
        var portal = Scenes.FindAll<WarpPortalEntity>().Single();
        Move(portal.EntityTransform.Position + new Vector3(0, 0.2f, 0));
        StepUntil(() => GameInstance.PlayingCharacterEntity.Exists() && BaseGameNetworkManager.CurrentMapInfo == portal.warpToMapInfo,
            "the light leads nowhere");
    }

    [Fact]
    public void TheWellFillsBottles()
    {
        Enter();
        Move(new Vector3(112, 5.7f, 105));
        Assert.Equal(LiquidType.Water, Hero.WaterSource?.LiquidType);
        var isInReach = false;
        var got = 0;
        void Listen(bool isIt) => isInReach = isIt;
        void Count(RewardGivenType givenType, int dataId, int amount) => got = GameInstance.Items[dataId] is LiquidItem ? amount : 0;
        ClientGenericActions.onWaterSourceInReach += Listen;
        ClientGenericActions.onNotifyRewardItem += Count;
        Hero.IncreaseItems(CharacterItem.Create(GameInstance.Items.Values.First(item => item is LiquidContainerItem)));
        Step(3);
        Assert.True(isInReach);
        Assert.True(Hero.CraftLiquidFromWaterSource());
        Step(3);
        Assert.Equal((false, 5), (isInReach, got));
        ClientGenericActions.onWaterSourceInReach -= Listen;
        ClientGenericActions.onNotifyRewardItem -= Count;
        Move(new Vector3(108, 5.1f, 31));
        Assert.Equal(LiquidType.DirtyWater, Hero.WaterSource?.LiquidType);
        Move(new Vector3(90, 5.6f, 76));
        Assert.Null(Hero.WaterSource);
    }

    [Fact]
    public void AnAxeFellsATreeAndAnotherGrows()
    {
        Enter();
        StepUntil(() => Scenes.FindAll<HarvestableEntity>().Length >= Scenes.FindAll<HarvestableSpawnArea>().Sum(area => area.amount),
            "some trees find no place", 240);
        var trees = Scenes.FindAll<HarvestableEntity>().Where(thing => thing.Title == "Oak").ToArray();
        Hit(trees[0], "IronSword");
        Assert.Equal(trees[0].MaxHp, trees[0].CurrentHp);
        for (var blows = 0; blows < 30 && !trees[0].IsDead(); blows++)
            Hit(trees[0], "WoodAxe");
        Assert.NotEqual(0, Hero.CountNonEquipItems(BaseGameData.MakeDataId("Log")) + Hero.CountNonEquipItems(BaseGameData.MakeDataId("oak_wood")));
        Step(20 * (int)(trees[0].DestroyDelay + 1));
        Assert.False(trees[0].Exists());
        StepUntil(() => Scenes.FindAll<HarvestableEntity>().Count(thing => thing.Title == "Oak") == trees.Length, "no tree grows", 180);

        static void Hit(HarvestableEntity thing, string tool) =>
            thing.ApplyDamage(
                HitBoxPosition.None, default, Hero.GetInfo(), null, CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(tool)]), null, 0, 7);
    }

    [Fact]
    public void NothingGrowsOnAWagonOrAgainstATrunk()
    {
        Enter();
        var wagon = Scenes.FindAll<MeshCollider>().First(thing => thing.Name == "PlayersWagon");
        var trunk = Scenes.FindAll<CapsuleCollider>().First(thing => thing.Name == "Trunk");
        Assert.Equal((1, 1), (Grow(default), Grow(trunk.Transform.Position + Vector3.UnitX - wagon.Transform.Position)));
        Assert.Contains(0, new[] { new Vector3(8, 0, 0), new Vector3(-8, 0, 0), new Vector3(0, 0, 8), new Vector3(0, 0, -8) }.Select(Grow));

        int Grow(Vector3 beside)
        {
            var area = new GameObject("Timber").Add<HarvestableSpawnArea>();
            area.Transform.Position = wagon.Transform.Position + beside + new Vector3(0, 20, 0);
            (area.entityTemplate, area.randomRadius) = (Scenes.FindAll<HarvestableSpawnArea>()[0].entityTemplate, 0);
            area.SpawnAll();
            Step(20);
            return area.PendingCount;
        }
    }

    [Fact]
    public void TheStonesLeadToAnotherMapAndBack()
    {
        Enter();
        foreach (var (map,
            portal) in new[] { ("Map01_New_Dawn_MapInfo", new Vector3(48, 11.7f, -22)), ("Map00_Zerezo_Country_Side_MapInfo", new Vector3(356, 21.1f, 452)) })
        {
            Hero.Teleport(portal, Quaternion.Identity, false);
            StepUntil(() => BaseGameNetworkManager.CurrentMapInfo?.Id == map && GameInstance.PlayingCharacterEntity.Exists(), $"nobody arrived in {map}");
            Step(60);
            Assert.Equal(map, BaseGameNetworkManager.CurrentMapInfo?.Id);
            Assert.True(Hero.MovementState.Has(MovementState.IsGrounded));
            AssertIsInhabited();
            // Whoever stops here goes on here.
            Manager.StopHost();
            Step(5);
            PlayAlone(GameInstance.Singleton.SaveSystem.LoadCharacters().Single());
            Assert.Equal(map, BaseGameNetworkManager.CurrentMapInfo?.Id);
            Step(20);
        }
    }

    private static void AssertPeopleAreWalkedAround(Route route)
    {
        foreach (var person in Scenes.FindAll<NpcEntity>())
        {
            var place = person.EntityTransform.Position;
            foreach (var side in new[] { Vector3.UnitX, Vector3.UnitZ })
            {
                Navigation.FindRoute(place - side * 1.5f, place + side * 1.5f, route);
                // One stands at the end of a pier.
                for (var i = 1; i < route.Corners.Count && route.Status == RouteStatus.Complete; i++)
                {
                    var (from, way) = (route.Corners[i - 1], route.Corners[i] - route.Corners[i - 1]);
                    var nearest = from + way * Math.Clamp(Vector3.Dot(place - from, way) / way.LengthSquared(), 0, 1);
                    Assert.True(((nearest - place) with { Y = 0 }).Length() > 0.3f, $"a way leads through {person.Title}");
                }
            }
        }
    }

    /// <summary>What finds no place at first is tried again.</summary>
    private static void AssertIsInhabited()
    {
        var wanted = Scenes.FindAll<MonsterSpawnArea>().Sum(area => area.amount);
        StepUntil(() => Scenes.FindAll<MonsterCharacterEntity>().Length >= wanted, "some monsters find no place", 90);
    }

    private void Enter()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        Step(20);
    }

    private static void Move(Vector3 place)
    {
        Hero.Teleport(place, Quaternion.Identity, false);
        Step(20);
    }

    private static bool IsSwimmingAt(Vector3 place)
    {
        Move(place);
        return Hero.MovementState.Has(MovementState.IsUnderWater);
    }

    private sealed class Bar : IProgress<float>
    {
        public float Last { get; private set; }

        public float Longest { get; private set; }

        public void Report(float value) => (Last, Longest) = (value, Math.Max(Longest, value - Last));
    }
}
