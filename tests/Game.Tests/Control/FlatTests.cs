/*
 * Plays two-dimensional characters in a game hosted offline: walking, melee, missiles, sprite
 * animation, sorted physics queries and ignored collider pairs. The constructor registers items,
 * characters and the map, starts the host and spawns the knight at the origin, and xUnit repeats
 * this for every test case. A test then gives an order, lets time pass with Step, and reads
 * positions, sprite names or the isHurt flag, which a slime's health event sets. Knight and slimes
 * both enter the game through Spawn, and Dispose stops the host before the base class cleans up.
 */
using Engine.Space;
using Engine.Widgets;

namespace Control;

/// <summary>A flat meadow with the gallery's knight and slimes.</summary>
public sealed class FlatTests : GameTest
{
    private readonly Net.VillageManager manager;
    /// <summary>
    /// Once true it stays true for the rest of the test, so a slime that heals between two blows
    /// still counts as hurt.
    /// </summary>
    private bool isHurt;

    public FlatTests()
    {
        Game.dimensionType = DimensionType.Dimension2D;
        var fists = Make<WeaponItem>("Fists");
        fists.weaponType = Make<WeaponType>("Unarmed");
        // Reach 1.5 covers the slime that stands 1 away in the strike test, while the hitFov of 90
        // leaves out one straight behind the knight.
        fists.weaponType.damageInfo = new DamageInfo { damageType = DamageType.Melee, hitDistance = 1.5f, hitFov = 90 };
        GameInstance.AddItems([Game.defaultWeaponItem = fists]);
        var kind = new PlayerCharacter { Name = "FlatMan" };
        kind.stats.baseStats = new CharacterStats { hp = 100, stamina = 100, moveSpeed = 5, atkSpeed = 1, accuracy = 1000 };
        GameInstance.AddCharacters([kind]);
        new GameObject("Main").Add<MainController>();
        manager = new GameObject("Network").Add<Net.VillageManager>();
        GameInstance.AddMapInfos([new MapInfo { Name = "Village", sceneName = "Village" }]);
        // Hosting must succeed before the map is set, and the knight needs the host's single
        // player, whose connection will own him.
        Assert.True(manager.StartHost(offline: true));
        manager.SetMapInfo("Village");
        Step(3);
        Knight = Spawn<PlayerCharacterEntity2D>("Flat/Hero", Vector3.Zero, manager.Players.Single().ConnectionId, knight =>
        {
            knight.Id = "ann";
            knight.DataId = kind.DataId;
            knight.Level = 1;
        });
        (Knight.CurrentHp, Knight.CurrentStamina) = (100, 100);
        Step(2);
    }

    private PlayerCharacterEntity2D Knight { get; }

    /// <summary>
    /// Looked up again at each use; the cast throws if the active model isn't a two-dimensional
    /// one.
    /// </summary>
    private CharacterModel2D Model => (CharacterModel2D)Knight.ModelManager.ActiveTpsModel!;

    /// <summary>
    /// The first leg is 5 long (3 across, 4 down), one second at moveSpeed 5. The 80 steps of 0.02
    /// last 1.6 seconds, so being near the point at the end also shows that he stopped there.
    /// </summary>
    [Fact]
    public void It_walks_to_a_point_and_ends_there_unless_something_stands_in_the_way()
    {
        Knight.PointClickMovement(new Vector3(3, -4, 0));
        Step(80, 0.02);
        Near(new Vector3(3, -4, 0), 0.12f);
        // The way (3, -4) points 53 degrees below the x axis, only 8 degrees off the diagonal,
        // hence DownRight and not Down.
        Assert.Equal(DirectionType2D.DownRight, Model.DirectionType2D);

        var wall = new GameObject("wall").Add<BoxCollider>();
        wall.Transform.Position = new Vector3(3, 0, 0);
        // The wall covers x from -7 to 13 and y from -0.5 to 0.5, too wide to be walked round in
        // this time.
        wall.Size = new Vector3(20, 1, 4);
        Knight.KeyMovement(new Vector3(0.5f, 1, 0), MovementState.Forward);
        Step(80, 0.02);
        var place = Knight.EntityTransform.Position;
        // His centre comes to rest 0.35 below the wall's lower face at -0.5. Height is compared
        // with a tolerance of 0.05, but z must be exactly 0, since nothing may push him out of the
        // plane.
        Assert.Equal((-0.85f, 0), (place.Y, place.Z), (a, b) => MathF.Abs(a.Item1 - b.Item1) < 0.05f && a.Item2 == b.Item2);
        // Until he touches the wall he climbs about 3.15 and so gains half of that in x, from 3 to
        // about 4.6. Only sliding on afterwards brings him past 5.
        Assert.True(place.X > 5, "it doesn't slide along the wall");
    }

    /// <summary>
    /// The slime is always above him. Eight swings give the upward case several chances to wound,
    /// and make the downward case stricter, since not one of them may.
    /// </summary>
    [Theory]
    [InlineData(0, 1, true)]
    [InlineData(0, -1, false)]
    public void It_strikes_where_it_looks(float x, float y, bool isHit)
    {
        SpawnSlime(new Vector3(0, 1, 0));
        for (var i = 0; i < 8; i++)
        {
            Knight.Direction2D = new Vector2(x, y);
            // Attack takes this by reference and may change it, so it is declared inside the loop
            // to begin each swing with the same hand.
            var isLeftHand = false;
            Knight.Attack(ref isLeftHand);
            Step(30);
        }
        Assert.Equal(isHit, isHurt);
    }

    /// <summary>
    /// The shot is launched straight from a DamageInfo, so the knight needs no bow. The slime is 6
    /// away, within the missile's 10, and at speed 12 the arrow needs about half a second. The loop
    /// ends at the first wound, or after ten shots.
    /// </summary>
    [Fact]
    public void An_arrow_flies_where_it_looks()
    {
        SpawnSlime(new Vector3(-6, 0, 0));
        Knight.Direction2D = -Vector2.UnitX;
        var shot = new DamageInfo
        {
            damageType = DamageType.Missile,
            missileDistance = 10,
            missileSpeed = 12,
            missileDamageEntity = Assets.Load<MissileDamageEntity>("ArrowMissile")
        };
        var amounts = new Dictionary<DamageElement, MinMaxFloat> { [Make<DamageElement>("Physical")] = new(5, 5) };
        for (var i = 0; i < 10 && !isHurt; i++)
        {
            shot.LaunchDamageEntity(Knight, false, CharacterItem.Empty, i, 0, 0, default, amounts, null, 0, default, null, null);
            Step(30);
        }
        Assert.True(isHurt);
    }

    /// <summary>
    /// Left has no pictures of its own: the side pictures are shown with an x scale of -1. The
    /// stroke is then looked at 3, 8 and 23 steps after it starts, and must have gone through raise
    /// and strike and back to standing, so the clip's duration of 0.5 and the step counts depend on
    /// each other.
    /// </summary>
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

    /// <summary>
    /// Without a chosen sample the picture stays empty. Afterwards the names are gathered over 40
    /// steps, because the clip keeps changing; Superset lets other names, or null, turn up among
    /// the two that are required.
    /// </summary>
    [Fact]
    public void A_model_of_nobody_shows_its_sample()
    {
        var model = new GameObject("sample").Add<CharacterModel2D>();
        model.spriteRenderer = RectTransform.Make("picture").Add<Image>();
        model.defaultAttackAnimation2D = new ActionAnimation2D { up = Assets.Load<AnimationClip2D>("Flat/StrikeUp") };
        Step();
        Assert.Null(model.spriteRenderer.Sprite);
        (model.sampleAnimation, model.sampleDirection) = (CharacterModel2D.SampleAnimation.DefaultAttack, DirectionType2D.Up);
        var seen = new HashSet<string?>();
        for (var i = 0; i < 40; i++)
        {
            Step();
            seen.Add(model.spriteRenderer.Sprite?.Name);
        }
        Assert.Superset(new HashSet<string?> { "HeroUpRaise", "HeroUpStrike" }, seen);
    }

    [Fact]
    public void What_lies_on_the_map_is_found_from_near_to_far()
    {
        // Each box reaches 1 to every side of its centre, so near covers x from 24 to 26 and y
        // from 7 to 9. A ray from x = 20 therefore meets it after 4.
        var (far, near) = (Put(30, 8), Put(25, 8));
        var hits = new Engine.Space.Hit[4];
        var found = new Collider[4];
        Assert.Equal((2, near, 4), (PhysicUtils.SortedRaycastNonAlloc2D(new(20, 8), Vector2.UnitX, hits, 20, 1), hits[0].Collider, hits[0].Distance));
        // At y = 9.2 a bare ray would pass above the boxes, whose top is at 9. The radius of 0.5
        // reaches down to 8.7, so a hit proves that the width counts.
        Assert.Equal((2, near), (PhysicUtils.SortedCastNonNonAlloc3D(new(20, 9.2f), 0.5f, Vector2.UnitX, hits, 20, 1), hits[0].Collider));
        // Coming from x = 40 towards the left, the box at 30 is the first, which shows that the
        // order follows the cast and not the order of creation.
        Assert.Equal((2, far), (PhysicUtils.SortedBoxCastNonAlloc3D(new(40, 9.2f), Vector2.One, 0, -Vector2.UnitX, hits, 20, 1), hits[0].Collider));
        // The line ends at x = 25, inside near, and so never gets to far.
        Assert.Equal((1, near), (PhysicUtils.SortedLinecastNonAlloc2D(new(20, 8), new(25, 8), hits, 1), hits[0].Collider));
        Assert.Equal((2, far, near), (PhysicUtils.SortedOverlapCircleNonAlloc(new(31, 8, 7), 9, found, 1), found[0], found[1]));
    }

    /// <summary>
    /// The pair of own and his is ignored before the manager sees it, the knight's is not.
    /// Resetting must undo only what the manager itself ignored. Setting twice makes it meet its
    /// own pairs as already ignored, and it must still release them.
    /// </summary>
    [Fact]
    public void What_passed_through_somebody_meets_him_again()
    {
        var (own, his) = (Put(20, 0), Put(20, 9));
        var manager = new IgnoreColliderManager([], [own]);
        Physics.IgnorePair(own, his);
        for (var i = 0; i < 2; i++)
            manager.SetIgnoreColliders2D(Knight.GameObject.GetAllInChildren<Collider>(true).Append(his));
        var body = Knight.GameObject.GetInChildren<Collider>(includeInactive: true)!;
        Assert.True(Physics.IsPairIgnored(own, body));
        manager.ResetAndSetIgnoreCollider2Ds(EntityInfo.Empty);
        Assert.Equal((false, true), (Physics.IsPairIgnored(own, body), Physics.IsPairIgnored(own, his)));
    }

    public override void Dispose()
    {
        manager.StopHost();
        base.Dispose();
    }

    private void Near(Vector3 expected, float tolerance) =>
        Assert.True(Vector3.Distance(expected, Knight.EntityTransform.Position) <= tolerance, $"{Knight.EntityTransform.Position} instead of {expected}");

    private static Collider Put(float x, float y)
    {
        var thing = new GameObject("thing").Add<BoxCollider>();
        thing.Size = new Vector3(2);
        thing.Transform.Position = new Vector3(x, y, 0);
        return thing;
    }

    /// <summary>
    /// The slime's health is 50, so any lower value is a wound. The handler is attached after Spawn
    /// has returned, so changes of health during spawning don't count.
    /// </summary>
    private void SpawnSlime(Vector3 position)
    {
        var kind = new MonsterCharacter { Name = "FlatPrey" };
        kind.stats.baseStats = new CharacterStats { hp = 50, atkSpeed = 1 };
        GameInstance.MonsterCharacters.Add(kind.DataId, kind);
        var slime = Spawn<MonsterCharacterEntity2D>("FlatSlime", position, prepare: prey => prey.characterDatabase = kind);
        slime.Get<MonsterActivityComponent2D>()!.Enabled = false; // stays there
        slime.onCurrentHpChange += hp => isHurt |= hp < 50; // wounds heal
    }

    /// <summary>
    /// Prepare works on the copy before NetworkSpawn, so the entity already has its id, kind and
    /// level when it enters the game. Two steps follow before the caller gets it.
    /// </summary>
    private T Spawn<T>(string template, Vector3 position, long connectionId = -1, Action<T>? prepare = null) where T : BaseCharacterEntity
    {
        var entity = Assets.Load<T>(template)!.Copy(position: position);
        prepare?.Invoke(entity);
        manager.Assets.NetworkSpawn(entity.Identity, 0, connectionId);
        Step(2);
        return entity;
    }
}
