/*
 * Has Ann strike at the wolf with different weapons and reads the result from the wolf's hit
 * points. A test builds a weapon with MakeWeapon, puts it in her hand with Hold, calls Attack or
 * StartCharge and then steps the world, because a blow lands some time after the call that starts
 * it. A refused attack shows in the returned bool.
 */
namespace Living;

public class AttackTests : VillageTest
{
    private static readonly DamageInfo swing = new() { damageType = DamageType.Melee, hitDistance = 3, hitFov = 180 };

    /// <summary>
    /// Passed by reference to each attack and charge, so the calls within one test share it.
    /// </summary>
    private bool right;

    [Fact]
    public void AnAttackDoesWhatItsSeedSays()
    {
        Hold(MakeWeapon("Sword", swing, 50, 150));
        var seeds = new List<int>();
        // The launch event hands out the seed of the attack. Rolling the same range of 50 to 150
        // with that seed gives the damage to expect, so the test is exact although the blow is
        // random.
        Ann.onLaunchDamageEntity += (_, _, seed, _, _, _, _, _, _) => seeds.Add(seed);
        for (var i = 0; i < 3; i++)
        {
            // Refilled each round, so that the difference from 1000 is the damage of this blow
            // alone.
            Wolf.CurrentHp = 1000;
            Assert.True(Ann.Attack(ref right));
            Step(6);
            var damage = new MinMaxFloat(50, 150).Random(seeds[^1]);
            Assert.Equal(i + 1, seeds.Count);
            // The cast cuts off the fraction, since hit points are whole numbers.
            Assert.Equal((int)damage, 1000 - Wolf.CurrentHp);
        }
        Assert.Distinct(seeds);
    }

    [Theory]
    [InlineData(false, "Wolf, Far")]
    [InlineData(true, "Wolf")]
    public void ASweepHitsWhatStandsInFront(bool hitsOnlyTarget, string hit)
    {
        // One more wolf stands farther ahead at 2.5 and one behind at -1.5. The sweep reaches 4
        // but covers only 90 degrees, so the one behind is spared although it is near enough.
        var others = Array.ConvertAll(((string, float)[])[("Far", 2.5f), ("Behind", -1.5f)], other =>
            Enter<MonsterCharacterEntity>(other.Item1, new Vector3(0, 0, other.Item2), wolf => wolf.characterDatabase = Beast));
        Step(5);
        // Needed for the second row, where only the selected target may be hit and the far wolf
        // goes free.
        Ann.SetTargetEntity(Wolf);
        var sweep = new SkillMeleeEffect { hitDistance = 4, hitFov = 90, hitOnlySelectedTarget = hitsOnlyTarget };
        Hold(MakeWeapon("Scythe", new DamageInfo { damageType = DamageType.Custom, customDamageInfo = sweep }, 10, 10));
        Assert.True(Ann.Attack(ref right));
        Step(6);
        // Wolf is put first to match the order of names in the expected text, and whoever has lost
        // any of 1000 hit points counts as hit.
        Assert.Equal(hit, string.Join(", ", others.Prepend(Wolf).Where(wolf => wolf.CurrentHp < 1000).Select(wolf => wolf.Name)));
    }

    /// <summary>
    /// A maximum durability of 0 means the weapon can't wear out. Otherwise any remainder is
    /// enough, even 0.1 of 10, and only 0 stops the attack.
    /// </summary>
    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(10, 0.1f, true)]
    [InlineData(10, 0, false)]
    public void OnlyAWornOutWeaponFails(float most, float left, bool attacks)
    {
        var sword = MakeWeapon("Sword", swing, 1, 1);
        sword.maxDurability = most;
        Hold(sword).durability = left;
        Assert.Equal(attacks, Ann.Attack(ref right));
    }

    [Fact]
    public void AttacksFollowEachOtherAfterATenthOfASecond()
    {
        Assert.True(Ann.Attack(ref right));
        Assert.False(Ann.Attack(ref right));
        // After 0.05 seconds it is too early, and after 0.2 in all the next attack goes through.
        Step(1, 0.05);
        Assert.False(Ann.Attack(ref right));
        Step(3, 0.05);
        Assert.True(Ann.Attack(ref right));
        Wolf.CurrentHp = Ann.CurrentHp = 0;
        Step(5);
        Assert.False(Ann.Attack(ref right));
    }

    [Fact]
    public void ABowIsDrawnFirst()
    {
        var bow = MakeWeapon("Bow", swing, 100, 100);
        (bow.fireType, bow.chargeDuration) = (FireType.FireOnRelease, 1);
        Hold(bow);
        Assert.True(Ann.StartCharge(ref right));
        Step(10);
        Assert.True(Ann.ChargeComponent.IsCharging);
        // Letting go too early returns false, ends the charge and shoots nothing, so the wolf
        // keeps all its hit points and the drawing has to begin anew.
        Assert.False(Ann.Attack(ref right));
        Step(5);
        Assert.Equal((false, 1000), (Ann.ChargeComponent.IsCharging, Wolf.CurrentHp));
        Assert.True(Ann.StartCharge(ref right));
        Step(25);
        Assert.True(Ann.Attack(ref right));
        Step(5);
        Assert.True(Wolf.CurrentHp < 1000);
    }

    [Fact]
    public void AnEmptyMagazineIsFilledFromTheBag()
    {
        var bolts = new AmmoType { Name = "Bolts" };
        var crossbow = MakeWeapon("Crossbow", swing, 100, 100);
        crossbow.weaponType!.requireAmmoType = bolts;
        crossbow.ammoCapacity = 5;
        var held = Hold(crossbow);
        var bolt = Add(new AmmoItem { Name = "Bolt", ammoType = bolts, maxStack = 100 });
        Ann.NonEquipItems.Add(CharacterItem.Create(bolt, 1, 7));
        Step();
        // The refused attack is what starts the reload, so no call to Reload is needed.
        Assert.False(Ann.Attack(ref right)); // it reloads
        Step(5);
        // Five of the seven bolts fill the magazine and two stay in the bag. With the magazine
        // full, another reload is refused.
        Assert.Equal((5, 2), (held.ammo, Ann.CountNonEquipItems(bolt.DataId)));
        Assert.False(Ann.Reload(false));
        Assert.True(Ann.Attack(ref right));
        Step(5);
        Assert.Equal(4, held.ammo);
        Assert.True(Wolf.CurrentHp < 1000);
    }
}
