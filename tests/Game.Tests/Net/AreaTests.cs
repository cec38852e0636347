/*
 * Tests how a spawn area finds places for its entities, retries and picks levels. LampArea stands
 * in for a real area: it takes a lamp at a random grounded position and records its tries and the
 * levels that worked. The tests lay flat boxes as ground, call SpawnAll and step the host, since
 * the spawning happens during the steps.
 */
using Engine.Space;

namespace Net;

public sealed class AreaTests : HostTest
{
    private sealed class LampArea : GameSpawnArea<Lamp>
    {
        public List<int> Levels { get; } = [];

        public int Tries { get; private set; }

        /// <summary>
        /// Returning null tells the area that nothing was placed, and the entry stays pending.
        /// Tries counts failures too, while Levels grows with successes alone.
        /// </summary>
        protected override Lamp? SpawnInternal(Lamp entityTemplate, int level)
        {
            Tries++;
            if (!GetRandomPosition(out var position) || Take(entityTemplate, position, GetRandomRotation()) is not { } lamp)
                return null;
            Levels.Add(level);
            return lamp;
        }
    }

    private readonly LampArea area;

    public AreaTests()
    {
        StartHost();
        area = new GameObject("area").Add<LampArea>();
        area.entityTemplate = Assets.Load<GameObject>("Lantern")!.Get<Lamp>();
    }

    /// <summary>
    /// The height is that of the box's centre; the surface lies 0.05 higher.
    /// </summary>
    private static void AddGround(float height) =>
        new GameObject("ground") { Transform = { Position = new Vector3(0, height, 0) } }.Add<BoxCollider>().Size = new Vector3(100, 0.1f, 100);

    [Fact]
    public void What_finds_no_ground_is_tried_again_after_a_while()
    {
        area.SpawnAll();
        Step(2);
        Assert.Equal((1, 1), (area.Tries, area.PendingCount));
        // The waiting entry must not be tried at each step. The second try falls within the 20
        // steps after the ground appears.
        Step(90);
        Assert.Equal(1, area.Tries);
        AddGround(-3);
        Step(20);
        Assert.Equal((2, 0), (area.Tries, area.PendingCount));
        // -3 + 0.05, the top of the ground.
        Assert.Equal(-2.95f, Scenes.FindAll<Lamp>().Single().Transform.Position.Y, 0.001f);
    }

    /// <summary>
    /// The steepest slope still accepted lies between 35 and 45 degrees.
    /// </summary>
    [Theory]
    [InlineData(35, 0)]
    [InlineData(45, 1)]
    public void Nothing_appears_on_a_wall(float slope, int pending)
    {
        AddGround(0);
        Scenes.FindAll<BoxCollider>().Single(box => box.GameObject.Name == "ground").Transform.Euler = new Vector3(0, 0, slope);
        area.SpawnAll();
        Step(2);
        Assert.Equal(pending, area.PendingCount);
    }

    [Fact]
    public void Older_maps_name_their_monsters_elsewhere()
    {
        var rat = Assets.Load<GameObject>("Rat")!.Get<BaseMonsterCharacterEntity>();
        var monsters = new GameObject("monsters").Add<MonsterSpawnArea>();
        monsters.monsterCharacterEntity = rat;
        monsters.MigrateAsset();
        // Migration moves the old field's value into entityTemplate and empties the old field.
        Assert.Equal((rat, null), (monsters.entityTemplate, monsters.monsterCharacterEntity));
    }

    [Fact]
    public void Levels_are_drawn_from_the_whole_range()
    {
        AddGround(0);
        (area.minLevel, area.maxLevel, area.amount) = (3, 5, 100);
        // These two come on top of the 100 and keep their own level 9, outside the range of 3 to
        // 5.
        area.spawningTemplates = [new() { entityTemplate = area.entityTemplate, level = 9, amount = 2 }];
        area.SpawnAll();
        Step(2);
        // Both ends of the range are included. With even draws, the chance that 100 of them miss
        // one of the three levels is below one in 10^17.
        Assert.Equal([3, 4, 5, 9], area.Levels.Distinct().Order());
        Assert.Equal((102, 2), (area.Levels.Count, area.Levels.Count(level => level == 9)));
        Assert.All(Scenes.FindAll<Lamp>(), lamp => Assert.InRange(Math.Abs(lamp.Transform.Position.X), 0, 5));
    }

    [Fact]
    public void Ground_is_what_lies_nearest()
    {
        AddGround(-1);
        AddGround(3);
        Assert.True(area.FindGroundedPosition(Vector3.Zero, 100, out var ground));
        // The lower surface is 0.95 away and the upper box about 3, so the lower one wins.
        Assert.Equal(-0.95f, ground.Y, 0.001f);
        // From 200 the nearest surface is 196.95 away, beyond the reach of 100. The position then
        // comes back as it was given.
        Assert.False(area.FindGroundedPosition(new Vector3(0, 200, 0), 100, out ground));
        Assert.Equal(200, ground.Y);
    }
}
