using Engine.Space;

namespace Net;

/// <summary>A client reports its hits; the server believes what can be true.</summary>
public sealed class HitTests : HostTest
{
    private const int Seed = 77;

    private readonly Lamp attacker;
    private readonly Dummy dummy;

    private static IHitRegistrationManager Hits => BaseGameNetworkManager.Singleton!.HitRegistrationManager;

    public HitTests()
    {
        StartHost();
        attacker = SpawnLamp(0);
        dummy = MakeDummy(new Vector3(5, 0, 0));
        Step(3);
    }

    private Dummy MakeDummy(Vector3 position)
    {
        var item = new GameObject("dummy");
        item.SetActive(false);
        item.Transform.Position = position;
        for (var i = 0; i < 2; i++)
        {
            var part = new GameObject("part", item);
            part.Add<BoxCollider>();
            part.Add<DamageableHitBox>();
        }
        var made = item.Add<Dummy>();
        item.SetActive(true);
        made.CurrentHp = 100;
        Manager.Assets.NetworkSpawn(made.Identity);
        return made;
    }

    private void Attack(DamageInfo damage, byte spread = 0)
    {
        Hits.PrepareHitRegValidatation(attacker, Seed, [0.5f], 0, damage, [], null, null, 0);
        Hits.PrepareHitRegOrigin(attacker, Seed, 0, spread, Vector3.Zero, Vector3.UnitX);
    }

    private int Report(DamageableEntity target, byte box = 0, byte spread = 0, Vector3? point = null, int seed = Seed)
    {
        var before = dummy.Hits;
        Hits.Register(attacker, new HitRegisterMessage
        {
            RandomSeed = seed,
            Hits = [new() { SpreadIndex = spread, ObjectId = target.ObjectId, HitBoxIndex = box, HitPoint = point ?? target.Transform.Position }],
        });
        return dummy.Hits - before;
    }

    [Fact]
    public void A_target_is_hit_once_by_each_shot()
    {
        Assert.Equal(0, Report(dummy, seed: 76));
        Attack(new DamageInfo { damageType = DamageType.Missile, missileDistance = 10 });
        Assert.Equal(1, Report(dummy));
        Assert.Equal(0, Report(dummy, box: 1));
        Assert.Equal(0, Report(dummy, seed: 78));
        Attack(new DamageInfo { damageType = DamageType.Missile, missileDistance = 10 }, spread: 1);
        Assert.Equal(1, Report(dummy, spread: 1));
    }

    [Fact]
    public void What_was_elsewhere_is_not_hit()
    {
        Attack(new DamageInfo { damageType = DamageType.Missile, missileDistance = 10 });
        Assert.Equal(0, Report(dummy, box: 2));
        Assert.Equal(0, Report(dummy, point: new Vector3(8, 0, 0)));
        Assert.Equal(1, Report(dummy, point: new Vector3(7, 0, 0)));
    }

    [Fact]
    public void What_is_out_of_the_weapon_s_reach_is_not_hit()
    {
        var far = MakeDummy(new Vector3(40, 0, 0));
        Attack(new DamageInfo { damageType = DamageType.Missile, missileDistance = 10 });
        Report(far);
        Assert.Equal(0, far.Hits);
    }

    [Fact]
    public void A_report_may_come_before_the_shot_also_one_of_several_targets()
    {
        var other = MakeAndWait();
        var bomb = new GameObject("bomb").Add<MissileDamageEntity>();
        bomb.explodeDistance = 3;
        Hits.PrepareHitRegValidatation(
            attacker, Seed, [0.5f], 0, new DamageInfo { damageType = DamageType.Missile, missileDistance = 10, missileDamageEntity = bomb }, [], null, null, 0);
        Report(dummy);
        Report(other);
        Assert.Equal((0, 0), (dummy.Hits, other.Hits));
        Hits.PrepareHitRegOrigin(attacker, Seed, 0, 0, Vector3.Zero, Vector3.UnitX);
        Assert.Equal((1, 1), (dummy.Hits, other.Hits));
    }

    [Theory]
    [InlineData(5, 1)]
    [InlineData(60, 0)]
    public void A_report_may_come_shortly_before_the_attack(int frames, int hits)
    {
        Assert.Equal(0, Report(dummy));
        Step(frames);
        Attack(new DamageInfo { damageType = DamageType.Missile, missileDistance = 10 });
        Assert.Equal(hits, dummy.Hits);
    }

    [Fact]
    public void An_attack_is_forgotten_after_a_while()
    {
        Attack(new DamageInfo { damageType = DamageType.Missile, missileDistance = 10 });
        Step(210);
        Assert.Equal(0, Report(dummy));
    }

    [Fact]
    public void A_ray_pierces_only_so_many()
    {
        Attack(new DamageInfo { damageType = DamageType.Raycast, missileDistance = 10, pierceThroughEntities = 1 });
        Assert.Equal(1, Report(dummy));
        Report(MakeAndWait());
        var last = MakeAndWait();
        Report(last);
        Assert.Equal(0, last.Hits);
    }

    [Fact]
    public void An_arrow_ends_in_whom_it_hits()
    {
        Attack(new DamageInfo { damageType = DamageType.Missile, missileDistance = 10 });
        Assert.Equal(1, Report(dummy));
        var other = MakeAndWait();
        Report(other);
        Assert.Equal(0, other.Hits);
    }

    private Dummy MakeAndWait()
    {
        var made = MakeDummy(Vector3.Zero);
        Step(2);
        return made;
    }
}
