using Engine.Pictures;
using Engine.Space;
using Engine.Widgets;

namespace Control;

/// <summary>A flat meadow with the gallery's knight and slimes.</summary>
public sealed class FlatTests : GameTest
{
    private readonly Net.VillageManager manager;

    public FlatTests()
    {
        Game.dimensionType = DimensionType.Dimension2D;
        GameInstance.AddCharacters([Assets.Load<PlayerCharacter>("FlatKnight"), Assets.Load<MonsterCharacter>("FlatSlime_MonsterCharacter")]);
        new GameObject("Main").Add<MainController>();
        manager = new GameObject("Network").Add<Net.VillageManager>();
        GameInstance.AddMapInfos([new MapInfo { Name = "Village", sceneName = "Village" }]);
        Assert.True(manager.StartHost(offline: true));
        manager.SetMapInfo("Village");
        Step(3);
        Knight = Spawn<PlayerCharacterEntity2D>("Flat/Hero", Vector3.Zero, manager.Players.Single().ConnectionId);
        Knight.DataId = BaseGameData.MakeDataId("FlatKnight");
        Knight.Level = 50; // hits
        Step(2);
    }

    private PlayerCharacterEntity2D Knight { get; }

    private CharacterModel2D Model => (CharacterModel2D)Knight.ModelManager.ActiveTpsModel!;

    [Fact]
    public void It_walks_to_a_point_and_ends_there_unless_something_stands_in_the_way()
    {
        Knight.PointClickMovement(new Vector3(3, -4, 0));
        Step(80, 0.02);
        Near(new Vector3(3, -4, 0), 0.12f);
        Assert.Equal(DirectionType2D.DownRight, Model.DirectionType2D);

        var wall = new GameObject("wall").Add<BoxCollider>();
        wall.Transform.Position = new Vector3(3, 0, 0);
        wall.Size = new Vector3(20, 1, 4);
        Knight.KeyMovement(new Vector3(0.5f, 1, 0), MovementState.Forward);
        Step(80, 0.02);
        var place = Knight.EntityTransform.Position;
        Assert.Equal((-0.85f, 0), (place.Y, place.Z), (a, b) => MathF.Abs(a.Item1 - b.Item1) < 0.05f && a.Item2 == b.Item2);
        Assert.True(place.X > 5, "it doesn't slide along the wall");
    }

    [Theory]
    [InlineData(0, 1, true)]
    [InlineData(0, -1, false)]
    public void It_strikes_where_it_looks(float x, float y, bool isHit)
    {
        var slime = Spawn<MonsterCharacterEntity2D>("FlatSlime", new Vector3(0, 1, 0));
        slime.InitStats();
        slime.Get<MonsterActivityComponent2D>()!.Enabled = false;
        var hp = slime.CurrentHp;
        var sword = Assets.Load<BaseItem>("IronSword")!;
        GameInstance.AddItems([sword]);
        Knight.SetHandItem(false, CharacterItem.Create(sword));
        Step(2);
        for (var i = 0; i < 8; i++)
        {
            Knight.Direction2D = new Vector2(x, y);
            var isLeftHand = false;
            Knight.Attack(ref isLeftHand);
            Step(30);
        }
        Assert.Equal(isHit, slime.CurrentHp < hp);
    }

    [Fact]
    public void An_arrow_flies_where_it_looks()
    {
        var slime = Spawn<MonsterCharacterEntity2D>("FlatSlime", new Vector3(-6, 0, 0));
        slime.InitStats();
        slime.Get<MonsterActivityComponent2D>()!.Enabled = false;
        var hp = slime.CurrentHp;
        Knight.Direction2D = -Vector2.UnitX;
        var shot = new DamageInfo { damageType = DamageType.Missile, missileDistance = 10, missileSpeed = 12, missileDamageEntity = Assets.Load<MissileDamageEntity>("ArrowMissile") };
        var amounts = new Dictionary<DamageElement, MinMaxFloat> { [Make<DamageElement>("Physical")] = new(5, 5) };
        for (var i = 0; i < 5 && slime.CurrentHp == hp; i++)
        {
            shot.LaunchDamageEntity(Knight, false, CharacterItem.Empty, i, 0, 0, default, amounts, null, 0, default, null, null);
            Step(30);
        }
        Assert.True(slime.CurrentHp < hp);
    }

    [Fact]
    public void Pictures_follow_what_it_does()
    {
        Assert.Equal("HeroDownStand", Shown());
        Knight.Direction2D = -Vector2.UnitX;
        Step(3);
        Assert.Equal(("HeroSideStand", -1), (Shown(), Model.spriteRenderer!.Transform.LocalScale.X));
        Assert.True(Model.GetRightHandAttackAnimation(0, 0, out _, out var triggers, out var duration));
        Assert.Equal((0.2f, 0.5f), (triggers.Single(), duration));
        Model.PlayActionAnimation(AnimActionType.AttackRightHand, 0, 0);
        Step(3);
        Assert.Equal("HeroSideRaise", Shown());
        Step(5);
        Assert.Equal("HeroSideStrike", Shown());
        Step(15);
        Assert.Equal("HeroSideStand", Shown());

        string? Shown() => Model.spriteRenderer!.Sprite?.Name;
    }

    public override void Dispose()
    {
        manager.StopHost();
        base.Dispose();
    }

    private void Near(Vector3 expected, float tolerance) =>
        Assert.True(Vector3.Distance(expected, Knight.EntityTransform.Position) <= tolerance, $"{Knight.EntityTransform.Position} instead of {expected}");

    private T Spawn<T>(string template, Vector3 position, long connectionId = -1) where T : BaseCharacterEntity
    {
        var entity = Assets.Load<T>(template)!.Copy(position: position);
        manager.Assets.NetworkSpawn(entity.Identity, 0, connectionId);
        Step(2);
        return entity;
    }
}
