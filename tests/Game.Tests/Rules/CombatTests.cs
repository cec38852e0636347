/*
 * Checks the numbers of the gameplay rule: chances, damage, falls, leech, reflection and wear. A
 * test first gives the fighters of FightTest their stats through Be, then adds special abilities
 * or equipment, and last asks the rule for a figure or has it act on them. That order matters,
 * because Be replaces all base stats, rebuilds the caches and refills the hit points. The tests
 * call the rule directly, except the one about heavy blows, which goes through ApplyDamage and so
 * has to cope with misses and blocks.
 */
namespace Rules;

public class CombatTests : FightTest
{
    /// <summary>
    /// The chance stays between 0.05 and 1 in these rows: 1000 evasion still leaves one hit in
    /// twenty, while 100 accuracy makes a hit certain. Both fighters are at level 0 here, not at
    /// the default 1 of Be.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0.75f)]
    [InlineData(100, 0, 1)]
    [InlineData(0, 1000, 0.05f)]
    [InlineData(30, 60, 0.5f)]
    public void AccuracyIsWeighedAgainstEvasion(float accuracy, float evasion, float chance)
    {
        Be(Ann, new() { hp = 100, accuracy = accuracy }, 0);
        Be(Bob, new() { hp = 100, evasion = evasion }, 0);
        Assert.Equal(chance, Rule.GetHitChance(Ann, Bob), 5);
    }

    /// <summary>
    /// Resistance counts in ten-thousandths: 1000 takes 0.1 from a rate of 0.3 and leaves 0.2. With
    /// 5000 the difference would be -0.2, so the result stops at 0, and a rate of 2 stops at 0.95.
    /// </summary>
    [Theory]
    [InlineData(0.3f, 1000, 0.2f)]
    [InlineData(0.3f, 5000, 0)]
    [InlineData(2, 0, 0.95f)]
    public void CriticalHitsAreResisted(float rate, int resistance, float chance)
    {
        Be(Ann, new() { criRate = rate });
        Be(Bob, new() { critResistance = resistance });
        Assert.Equal(chance, Rule.GetCriticalChance(Ann, Bob), 5);
    }

    /// <summary>
    /// Precision is subtracted on the same scale as critical resistance, so 2000 lowers 0.5 to 0.3.
    /// Unlike the critical chance, this one has a floor above zero: a rate of 0 still blocks at
    /// 0.05.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 2000, 0.3f)]
    [InlineData(0, 0, 0.05f)]
    [InlineData(2, 0, 0.95f)]
    public void PrecisionFindsAWayPastTheShield(float rate, int precision, float chance)
    {
        Be(Ann, new() { precision = precision });
        Be(Bob, new() { blockRate = rate });
        Assert.Equal(chance, Rule.GetBlockChance(Ann, Bob), 5);
    }

    /// <summary>
    /// Resistance is a share of the damage: 0.25 leaves 75 of 100, more than 1 leaves nothing and
    /// not less, and a negative one adds, so -0.5 makes it 150.
    /// </summary>
    [Theory]
    [InlineData(0.25f, 75)]
    [InlineData(1.4f, 0)]
    [InlineData(-0.5f, 150)]
    public void ResistanceTakesItsPart(float resistance, float damage)
    {
        var fire = Make<DamageElement>("Fire");
        Assert.Equal(damage, Rule.GetDamageReducedByResistance(new() { [fire] = resistance }, [], 100, fire));
        // Damage without an element passes whole, whatever the resistances are.
        Assert.Equal(100, Rule.GetDamageReducedByResistance(new() { [fire] = resistance }, [], 100, null));
    }

    [Fact]
    public void CriticalHitsAddAndBlockedOnesLose()
    {
        Be(Ann, new() { criDmgRate = 0.5f });
        Be(Bob, new() { blockDmgRate = 0.25f });
        // The critical rate is added to the whole, 100 * (1 + 0.5), and the block rate is taken
        // from it, 100 * (1 - 0.25).
        Assert.Equal((150, 75), (Rule.GetCriticalDamage(Ann, Bob, 100), Rule.GetBlockDamage(Ann, Bob, 100)));
        // The reduction of 2000 is a fifth, and it is taken from the finished critical damage: 150
        // * 0.8 = 120. Taken from the bonus rate instead, it would give 130.
        Able(Bob, SpecialAbility.ReduceCriDamage, 2000);
        Assert.Equal(120, Rule.GetCriticalDamage(Ann, Bob, 100));
    }

    /// <summary>
    /// The fraction is dropped only after the tripling: 100.5 * 3 = 301.5 becomes 301, where
    /// dropping it earlier would give 300. An empty attacker counts like a player, and a wolf on
    /// either side leaves the damage at 100.
    /// </summary>
    [Theory]
    [InlineData("Ann", "Bob", 301)]
    [InlineData("Ann", "Wolf", 100)]
    [InlineData("Wolf", "Bob", 100)]
    [InlineData("nobody", "Bob", 301)]
    public void PlayersHurtPlayersThreefold(string attacker, string receiver, int damage)
    {
        var info = attacker == "nobody" ? EntityInfo.Empty : Find(attacker).GetInfo();
        Assert.Equal(damage, Rule.GetTotalDamage(default, info, Find(receiver), 100.5f, null, null, 0));
    }

    /// <summary>A beast above his level is harder than its own strength says, one below it isn't easier.</summary>
    [Theory]
    [InlineData(7, 0, 100, 100)]
    [InlineData(7, -5, 100, 100)]
    [InlineData(7, 3, 118, 84)]
    [InlineData(7, 50, 136, 73)]
    [InlineData(20, 0, 100, 100)]
    [InlineData(20, 3, 136, 73)]
    [InlineData(20, 50, 172, 58)]
    public void LevelsCountBetweenBeastsAndPlayers(int level, int above, int taken, int dealt)
    {
        (Ann.Level, Wolf.Level) = (level, level + above);
        // What the beast deals is multiplied and what it takes is divided by the same factor. At
        // level 7 a gap of 3 gives 1.18, so 100.1 becomes 118 one way and 84 the other. A gap of
        // 50 adds only twice as much as a gap of 3, which shows the gap is capped.
        Assert.Equal((taken, dealt), (Rule.GetTotalDamage(default, Wolf.GetInfo(), Ann, 100.1f, null, null, 0), Rule.GetTotalDamage(default, Ann.GetInfo(), Wolf, 100.1f, null, null, 0)));
    }

    /// <summary>However strong the beast is. A shield takes its share of what is left. Common blows are small change up to five levels above.</summary>
    [Theory]
    [InlineData(0, 180, 300, 100)]
    [InlineData(2, 270, 450, 100)]
    [InlineData(40, 360, 600, 2720)]
    public void NoHeavyBlowEndsALifeAndAShieldHelps(int above, int blocked, int most, int common)
    {
        // With a block damage rate of 0.4 a blocked blow keeps 0.6 of the full one: 300 becomes
        // 180, 450 becomes 270 and 600 becomes 360.
        Be(Ann, new() { hp = 1000, blockRate = 0.5f, blockDmgRate = 0.4f });
        Ann.Level = 2;
        Wolf.Level = Ann.Level + above;
        // Blocking is left to chance, so 200 blows are struck to see both outcomes. Distinct and
        // Order reduce them to exactly two amounts, the blocked one first; a third amount would
        // fail the test.
        Assert.Equal([blocked, most], Enumerable.Range(0, 200).Select(_ => Take(new HeavyBlow())).Distinct().Order());
        // The maximum picks out a blow that wasn't blocked. For the wolf 40 levels above, 2720 is
        // the 2000 put in times 1.36, so no bound holds there.
        Assert.Equal(common, Enumerable.Range(0, 200).Max(_ => Take(null)), 1.0);

        int Take(BaseSkill? skill)
        {
            var damage = new Dictionary<DamageElement, MinMaxFloat> { [GameInstance.Singleton.DefaultDamageElement] = new(2000, 2000) };
            // Far more than her 1000 maximum, so that even 2720 can be read off as a difference
            // without killing her. Setting it anew makes each call independent of the last.
            Ann.CurrentHp = 5000;
            do
                Ann.ApplyDamage(HitBoxPosition.None, default, Wolf.GetInfo(), damage, null, skill, 1, 1);
            while (Ann.CurrentHp == 5000); // it missed
            return 5000 - Ann.CurrentHp;
        }
    }

    /// <summary>
    /// LimitedDamage belongs to the receiver and caps: 5000 becomes 2000. CeilingDamage belongs to
    /// the attacker and lifts small damage: 10 becomes 1000, but 1500 is already above that and
    /// stays. At rarity 1 a value of 9000 lifts only to 4000.
    /// </summary>
    [Theory]
    [InlineData(SpecialAbility.LimitedDamage, 2000, 0, 5000, 2000)]
    [InlineData(SpecialAbility.CeilingDamage, 1000, 0, 10, 1000)]
    [InlineData(SpecialAbility.CeilingDamage, 9000, 1, 10, 4000)]
    [InlineData(SpecialAbility.CeilingDamage, 1000, 0, 1500, 1500)]
    public void AbilitiesBoundTheDamage(SpecialAbility ability, int value, int rarity, float damage, int total)
    {
        Be(Wolf, new() { hp = 10000 });
        Able(ability == SpecialAbility.LimitedDamage ? Wolf : Ann, ability, value, rarity);
        Assert.Equal(total, Rule.GetTotalDamage(default, Ann.GetInfo(), Wolf, damage, null, null, 0));
    }

    [Theory]
    [InlineData(30, 50, 0, 20)]
    [InlineData(80, 50, 30, 0)]
    [InlineData(0, 50, 0, 50)]
    public void TheShieldIsHurtFirst(int points, int damage, int pointsLeft, int damageLeft)
    {
        Bob.ShieldPoints = points;
        // The call must stand before the second ShieldPoints in the tuple: it changes the points
        // as well as returning what gets through, and tuples are evaluated from left to right.
        Assert.Equal((damageLeft, pointsLeft), (Rule.ReduceDamageByShieldPoints(Ann, Bob, damage), Bob.ShieldPoints));
    }

    /// <summary>
    /// Five metres are still free. Three more cost 200 of the 1000 hit points, and 30 metres kill.
    /// </summary>
    [Theory]
    [InlineData(4.9f, 1000)]
    [InlineData(5, 1000)]
    [InlineData(8, 800)]
    [InlineData(30, 0)]
    public void DeepFallsHurt(float metres, int hp)
    {
        Rule.ApplyFallDamage(Ann, Ann.EntityTransform.Position + new Vector3(0, metres, 0));
        Assert.Equal((hp, hp == 0), (Ann.CurrentHp, Ann.IsDead()));
    }

    /// <summary>
    /// Against the wolf half of 100 comes back, against a player only a tenth of that. Half of 1
    /// damage is less than a whole point and heals nothing.
    /// </summary>
    [Theory]
    [InlineData("Bob", 0.5f, 100, 5)]
    [InlineData("Wolf", 0.5f, 100, 50)]
    [InlineData("Wolf", 0.5f, 1, 0)]
    public void LeechIsWeakAgainstPlayers(string receiver, float rate, int damage, int healed)
    {
        Be(Ann, new() { hp = 1000, hpLeechRate = rate });
        // Be has filled her up, and at full health healing couldn't be seen.
        Ann.CurrentHp = 500;
        Answer(Ann, Find(receiver), damage);
        Assert.Equal(500 + healed, Ann.CurrentHp);
    }

    /// <summary>
    /// AvoidReflect halves what Bob, a player with an axe, throws back, but changes nothing about
    /// the wolf, though Ann has the ability in both rows.
    /// </summary>
    [Theory]
    [InlineData("Bob", false, 1000)]
    [InlineData("Bob", true, 500)]
    [InlineData("Wolf", true, 1000)]
    public void ReflectedDamageIsBounded(string receiver, bool canAvoid, int reflected)
    {
        Be(Ann, new() { hp = 20000 });
        Be(Find(receiver), new() { hp = 20000, reflectDamage = 1000 });
        var axe = Add(new WeaponItem { Name = "Axe", damageAmount = new() { amount = new() { baseAmount = new(20, 40) } } });
        Bob.EquipWeapons = new() { rightHand = CharacterItem.Create(axe) };
        // The axe was put in his hand after Be had built the caches, so they have to be built
        // again.
        Bob.ForceMakeCaches();
        if (canAvoid)
            Able(Ann, SpecialAbility.AvoidReflect, 0);
        Answer(Ann, Find(receiver), 10000);
        Assert.Equal(20000 - reflected, Ann.CurrentHp);
    }

    /// <summary>
    /// Everything starts at 10. A miss wears nothing; a block costs the shield more, a critical hit
    /// costs the attacker's weapon more, and both cost the armour 0.15 in place of 0.1. Bob's own
    /// axe never wears, since he only receives.
    /// </summary>
    [Theory]
    [InlineData(CombatAmountType.Miss, 10, 10, 10)]
    [InlineData(CombatAmountType.NormalDamage, 9.5f, 9.5f, 9.9f)]
    [InlineData(CombatAmountType.BlockedDamage, 9.5f, 9.25f, 9.85f)]
    [InlineData(CombatAmountType.CriticalDamage, 9.25f, 9.5f, 9.85f)]
    public void HitsWearWhatTookPart(CombatAmountType type, float weapon, float shield, float armor)
    {
        Ann.EquipWeapons = new() { rightHand = New<WeaponItem>("Sword") };
        Bob.EquipWeapons = new() { rightHand = New<WeaponItem>("Axe"), leftHand = New<ShieldItem>("Shield") };
        Bob.EquipItems.Add(New<ArmorItem>("Vest"));
        Rule.OnCharacterReceivedDamage(Ann, Bob, type, 10, null, null, 0, null);
        Assert.Equal((weapon, 10), (Ann.EquipWeapons.rightHand.durability, Bob.EquipWeapons.rightHand.durability));
        Assert.Equal((shield, armor), (Bob.EquipWeapons.leftHand.durability, Bob.EquipItems[0].durability));

        static CharacterItem New<T>(string name)
            where T : BaseEquipmentItem, new() => CharacterItem.Create(Add(new T { Name = name, maxDurability = 10 }));
    }

    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 1)]
    public void WornOutPiecesBreakOrStay(bool breaks, int left)
    {
        var vest = Add(new ArmorItem { Name = "Vest", maxDurability = 10, destroyIfBroken = breaks });
        Bob.EquipItems.Add(CharacterItem.Create(vest));
        // Just what one normal hit takes from armour, so the next blow brings it to 0.
        Bob.EquipItems[0].durability = 0.1f;
        Answer(Ann, Bob, 10);
        Assert.Equal(left, Bob.EquipItems.Count);
        // Checks the piece that stays: it is worn at durability 0 and gives none of its stats.
        // When the vest is destroyed the list is empty and this passes by itself.
        Assert.All(Bob.EquipItems, item => Assert.Equal((0, 0), (item.durability, Rule.GetEquipmentStatsRate(item))));
    }

    /// <summary>
    /// Reports a normal hit as already landed, so only what follows from it happens and no roll for
    /// hitting comes into it.
    /// </summary>
    private static void Answer(BaseCharacterEntity attacker, BaseCharacterEntity receiver, int damage) =>
        Rule.OnCharacterReceivedDamage(attacker, receiver, CombatAmountType.NormalDamage, damage, null, null, 0, null);

    /// <summary>
    /// Writes straight into the fighter's dictionary. The tests do so after their last Be or
    /// ForceMakeCaches; keep to that order.
    /// </summary>
    private static void Able(BaseCharacterEntity who, SpecialAbility ability, int value, int rarity = 0) =>
        who.SpecialAbilityDict[ability] = new SpecialAbilityData { Value = value, Rarity = rarity };
}
