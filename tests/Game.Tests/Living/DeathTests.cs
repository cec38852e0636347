/*
 * Covers how hard blows land, what dying costs and what protects whoever rises again. Hit delivers
 * a blow of a given strength and Fell kills, while other tests set hit points directly or let a
 * fall or the map do it. Stats are changed on the character's database, so ForceMakeCaches has to
 * follow before the change counts. Handlers added to onDead count deaths, to catch one that is
 * reported twice or not at all.
 */
namespace Living;

public class DeathTests : VillageTest
{
    /// <summary>
    /// The blow is 100 each time. Without armour all of it lands, armour of 100 lets 10 through,
    /// and however much there is, at least 1 gets through.
    /// </summary>
    [Theory]
    [InlineData(null, 100)]
    [InlineData(100, 10)]
    [InlineData(500, 1)]
    public void ArmourWorksForPlayers(int? armor, int damage)
    {
        if (armor is { } amount)
            Ann.GetDatabase()!.armors = [new() { damageElement = Game.DefaultDamageElement, amount = new(amount, 0) }];
        Ann.ForceMakeCaches();
        Assert.Equal(damage, Hit(Wolf, Ann, 100));
    }

    /// <summary>
    /// A tier of 9 adds no more than half, and one of -5 takes nothing away from the best kind,
    /// whose second level makes 100 into 120.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, 100)]
    [InlineData(0, 9, 1, 150)]
    [InlineData(5, -5, 2, 120)] // the best kind gains a fifth with each level
    public void BetterWeaponsHitHarderWithinBounds(int rarity, int tier, int level, int damage)
    {
        var sword = MakeWeapon("Sword", default, 1, 1);
        (sword.rarity, sword.tier) = (rarity, tier);
        Hold(sword, level);
        Assert.Equal(damage, Hit(Ann, Wolf, 100));
    }

    [Fact]
    public void DeathCostsExperienceAndMostBuffs()
    {
        Game.ExpTree = [.. Enumerable.Repeat(1000, 20)];
        (Ann.Level, Ann.Exp) = (10, 500);
        Bless("Haste", outlastsDeath: false);
        Bless("Curse", outlastsDeath: true);
        var deaths = 0;
        Ann.onDead.Add(() => deaths++);
        Fell(Ann);
        // One death takes 20 of the 500 experience, and the handler runs exactly once.
        Assert.Equal((true, 1, 480), (Ann.IsDead(), deaths, Ann.Exp));
        // doNotRemoveOnDead alone separates the two blessings, as both would last another minute.
        Assert.Equal("Curse", Assert.Single(Ann.Buffs).GetStatusEffect()!.Name);
        Assert.False(Ann.CanDoActions());
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, false)]
    [InlineData(40, true)]
    public void WhoDiesWithoutABlowStrikesNoMore(int steps, bool hasBitten)
    {
        Beast.damageInfo = new DamageInfo { damageType = DamageType.Melee, hitDistance = 3, hitFov = 360 };
        Beast.damageAmount = new() { amount = new() { baseAmount = new(50, 50) } };
        Wolf.ForceMakeCaches();
        // Turns the wolf round to face Ann, so that the bite can reach her.
        Wolf.Transform.Rotation = Angles.FromEuler(0, 180, 0);
        var hand = false;
        Assert.True(Wolf.Attack(ref hand));
        Step(steps, 0.05);
        // Setting the hit points to 0 is not a blow, so ValidateRecovery is what has to notice the
        // death and stop the attack under way.
        Wolf.CurrentHp = 0;
        Wolf.ValidateRecovery(Wolf.GetInfo());
        // Two more seconds give a bite that was still pending the time to land. After 0 or 1 steps
        // it must not, and after 40 it already had.
        Step(40, 0.05);
        Assert.Equal((hasBitten, false), (Ann.CurrentHp < 1000, Wolf.IsAttacking));
    }

    [Theory]
    [InlineData(0, 100)]
    [InlineData(0.4f, 60)]
    public void WhatResistsABlowHelpsAgainstTheHardestToo(float resistance, int damage)
    {
        Ann.GetDatabase()!.resistances = [new() { damageElement = Game.DefaultDamageElement, amount = new(resistance, 0) }];
        Ann.ForceMakeCaches();
        // A blow of 5000 is held to 100, and resistance works on what is left: 100 * 0.6 = 60.
        // Taken the other way round, 3000 would be cut to 100 and resistance would be worth
        // nothing.
        Assert.Equal(damage, Hit(Wolf, Ann, 5000));
    }

    [Theory]
    [InlineData(20, true)]
    [InlineData(60, false)]
    public void TheDeadReadWhoseBlowDecidedIt(int last, bool isScratch)
    {
        // The chief needs a kind of his own, because KilledBy records the DataId of the kind and
        // could not tell two of the same apart.
        var kind = Make<MonsterCharacter>("Chief");
        kind.stats = Beast.stats;
        GameInstance.MonsterCharacters.Add(kind.DataId, kind);
        var chief = Enter<MonsterCharacterEntity>("Chief", new Vector3(0, 0, -1.5f), chief => chief.characterDatabase = kind);
        // The chief's blow of 100 leaves 10 hit points, so the wolf's blow kills in both rows.
        Ann.CurrentHp = 110;
        Hit(chief, Ann, 100);
        Hit(Wolf, Ann, last);
        // If the wolf only scratches with 20, the chief's kind and his 100 are recorded although
        // he didn't strike last. With 60 the wolf gets the credit for its own blow.
        Assert.Equal(isScratch ? (true, kind.DataId, 100) : (true, Beast.DataId, last), (
            Ann.IsDead(), Ann.GetPrivateInt32(BasePlayerCharacterEntity.KilledBy), Ann.GetPrivateInt32(BasePlayerCharacterEntity.LastBlow)));
    }

    [Theory]
    [InlineData(0.8, false)]
    [InlineData(1.2, true)]
    public void NobodyFallsToTheBlowInWhichHeRises(double seconds, bool isInDanger)
    {
        Ann.NonEquipItems = [CharacterItem.Create(Add(new ResurrectionItem { Name = "Ember" }))];
        Fell(Ann);
        Step(10, 0.2);
        // Ann uses the ember while she lies dead, and using it raises her.
        Assert.True(((IUsableItem)Ann.NonEquipItems[0].GetItem()!).UseItem(Ann, 0, Ann.NonEquipItems[0]));
        // Rounded before the cast, since a quotient such as 1.2 / 0.05 can fall just below 24 and
        // would lose a step.
        Step((int)Math.Round(seconds / 0.05), 0.05);
        Assert.Equal(isInDanger, Ann.CanReceiveDamageFrom(Wolf.GetInfo()));
    }

    [Fact]
    public void ABowIsNoLongerDrawnAfterDeath()
    {
        var bow = MakeWeapon("Bow", default, 1, 1);
        (bow.fireType, bow.chargeDuration) = (FireType.FireOnRelease, 1);
        var guest = EnterPlayer("Bob");
        guest.EquipWeapons = new EquipWeapons { rightHand = CharacterItem.Create(bow) };
        Step();
        var hand = false;
        Assert.True(guest.StartCharge(ref hand));
        Step(10);
        Assert.True(guest.IsCharging);
        Fell(guest);
        // Only the hit points come back, with no respawn in between, so a charge that had survived
        // the death would show up again.
        guest.CurrentHp = 100;
        Step(30);
        Assert.False(guest.IsCharging);
    }

    [Fact]
    public void ADeadlyFallIsOneDeath()
    {
        Game.ExpTree = [.. Enumerable.Repeat(1000, 20)];
        (Ann.Level, Ann.Exp) = (10, 500);
        var deaths = 0;
        Ann.onDead.Add(() => deaths++);
        Game.GameplayRule.ApplyFallDamage(Ann, new Vector3(0, 100, 0));
        Assert.Equal((true, 1, 480), (Ann.IsDead(), deaths, Ann.Exp));
        // A second deadly fall must count again, so the guard against double reports may not
        // outlast the death it belongs to.
        Ann.CurrentHp = 1;
        Game.GameplayRule.ApplyFallDamage(Ann, new Vector3(0, 100, 0));
        Assert.Equal(2, deaths);
    }

    [Fact]
    public void ACreatureCanDieOfWhatItTakesForItsSummoner()
    {
        var hound = Enter<MonsterCharacterEntity>("Hound", new Vector3(2, 0, 0), hound => hound.characterDatabase = Beast);
        hound.Summon(Ann, SummonType.Skill, 1);
        hound.CurrentHp = 10;
        // The hound has to be listed among Ann's summons by its object id for her damage to be
        // shared with it.
        Ann.Summons = [new CharacterSummon { type = SummonType.Skill, objectId = hound.ObjectId }];
        Ann.GetDatabase()!.stats.baseStats = Ann.GetDatabase()!.stats.baseStats with { shareDamageToSummon = 1000 };
        Ann.ForceMakeCaches();
        var deaths = 0;
        hound.onDead.Add(() => deaths++);
        // The shared part alone kills the hound with its 10 hit points, while Ann survives. Its
        // death has to be reported once like any other.
        Hit(Wolf, Ann, 1000);
        Assert.Equal((false, 1), (Ann.IsDead(), deaths));
    }

    [Fact]
    public void WhoRisesIsSafeForASecond()
    {
        Fell(Ann);
        Game.GameplayRule.OnCharacterRespawn(Ann);
        Ann.OnRespawn();
        Assert.Equal((500, true), (Ann.CurrentHp, Ann.IsImmune));
        // Ann stands below a deadly height of 10, so the map kills her as soon as her immunity
        // ends and not before.
        BaseGameNetworkManager.CurrentMapInfo = new MapInfo { Name = "Abyss", deadY = 10 };
        Step(15);
        Assert.False(Ann.IsDead());
        Step(10);
        Assert.Equal((true, false), (Ann.IsDead(), Ann.IsImmune));
    }

    /// <summary>
    /// Ann is the source of the effect herself. The minute it lasts is longer than the test, so
    /// only death can end it.
    /// </summary>
    private void Bless(string name, bool outlastsDeath)
    {
        var effect = new StatusEffect { Name = name };
        effect.buff.duration.baseAmount = 60;
        effect.buff.doNotRemoveOnDead = outlastsDeath;
        GameInstance.AddStatusEffects([effect]);
        Ann.ApplyBuff(effect.DataId, BuffType.StatusEffect, 1, Ann.GetInfo(), null);
    }
}
