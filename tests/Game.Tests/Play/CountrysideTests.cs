using Engine.Space;

namespace Play;

public class CountrysideTests : PlayTest
{
    [Fact]
    public void EveryMonsterCanBeWalkedTo()
    {
        Enter();
        var route = new Route();
        AssertIsInhabited();
        foreach (var monster in Scenes.FindAll<MonsterCharacterEntity>())
        {
            Navigation.FindRoute(Hero.EntityTransform.Position, monster.EntityTransform.Position, route);
            Assert.True(route.Status == RouteStatus.Complete, $"there is no way to {monster.Title} at {monster.EntityTransform.Position}");
        }
    }

    [Fact]
    public void OneSwimsInTheLakeAndWalksInTheBrook()
    {
        Enter();
        Assert.True(IsSwimmingAt(new Vector3(-58, -1, 45)));
        Assert.False(IsSwimmingAt(new Vector3(12, 0, -6)));
        Assert.False(IsSwimmingAt(new Vector3(0, 1.5f, 5)));
        Assert.False(Navigation.NearestPoint(new Vector3(-58, -3.5f, 45), 4, out _), "beasts would walk on the bottom of the lake");
    }

    [Fact]
    public void TheWellFillsBottles()
    {
        Enter();
        Move(new Vector3(-62, 1.1f, -59));
        Assert.Equal(LiquidType.Water, Hero.WaterSource?.LiquidType);
        Move(new Vector3(-58, 0.5f, 15));
        Assert.Equal(LiquidType.DirtyWater, Hero.WaterSource?.LiquidType);
        Move(new Vector3(-40, 1, -30));
        Assert.Null(Hero.WaterSource);
    }

    [Fact]
    public void AnAxeFellsATreeAndAnotherGrows()
    {
        Enter();
        StepUntil(() => Scenes.FindAll<HarvestableEntity>().Length >= Scenes.FindAll<HarvestableSpawnArea>().Sum(area => area.amount), "some trees find no place", 90);
        var trees = Scenes.FindAll<HarvestableEntity>().Where(thing => thing.Title == "Oak").ToArray();
        Hit(trees[0], "IronSword");
        Assert.Equal(trees[0].MaxHp, trees[0].CurrentHp);
        for (var blows = 0; blows < 30 && !trees[0].IsDead(); blows++)
            Hit(trees[0], "WoodAxe");
        Assert.Equal(3, Hero.CountNonEquipItems(BaseGameData.MakeDataId("Log")));
        Step(20 * (int)(trees[0].DestroyDelay + 1));
        Assert.False(trees[0].Exists());
        StepUntil(() => Scenes.FindAll<HarvestableEntity>().Count(thing => thing.Title == "Oak") == trees.Length, "no tree grows", 180);

        static void Hit(HarvestableEntity thing, string tool) =>
            thing.ApplyDamage(
                HitBoxPosition.None, default, Hero.GetInfo(), null, CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(tool)]), null, 0, 7);
    }

    [Fact]
    public void TheStonesLeadToAnotherMapAndBack()
    {
        Enter();
        foreach (var (map, portal) in new[] { ("Highlands", new Vector3(2, 7.1f, 68)), ("Meadow", new Vector3(-54, 2.1f, -58)) })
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
}
