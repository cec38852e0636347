/*
 * Lets a bear strike Ann with a heavy blow in a simulated world and checks whom it hits, where the
 * bear ends up and which effects are left behind. A test builds its scene with EnterBear or
 * EnterLeapingBear, which fill in the shared skill and status effects. WaitUntil then runs steps
 * until the bear begins, after which the test moves Ann or hinders the bear and looks at health,
 * buffs and positions. EnterBear replaces the buffs and sets reach, radius and cast time, so these
 * have to be tuned after it. Extra skills must be in others before it, because it puts them into
 * the bear's skill list.
 */
using Engine.Space;

namespace Living;

public class HeavyBlowTests : VillageTest
{
    private readonly StatusEffect offBalance = Make<StatusEffect>("Off balance");
    private readonly StatusEffect chance = Make<StatusEffect>("Chance");
    private readonly StatusEffect stun = Make<StatusEffect>("Stun");
    private readonly HeavyBlow blow = Make<HeavyBlow>("Crush");
    private MonsterSkill[] others = [];

    /// <summary>
    /// The two stuns differ in how the blow began: by the bear itself during a step, or by a direct
    /// call with no step before the stun.
    /// </summary>
    public enum Answer { Stay, StepOut, StepCloser, Roll, StunIt, StunItAtOnce }

    /// <summary>
    /// Whoever stays loses 30 of 1000, three times the bear's plain damage of 10. A missed or
    /// interrupted blow costs nothing and puts the bear off balance, except when the stun comes
    /// before a single step has run.
    /// </summary>
    [Theory]
    [InlineData(Answer.Stay, 970, false)]
    [InlineData(Answer.StepOut, 1000, true)]
    [InlineData(Answer.Roll, 1000, true)]
    [InlineData(Answer.StunIt, 1000, true)]
    [InlineData(Answer.StunItAtOnce, 1000, false)]
    public void ItOnlyHitsWhoStaysInTheMark(Answer answer, int hpLeft, bool isOffBalance)
    {
        var bear = EnterBear(2);
        Wolf.EntityTransform.Position = new Vector3(0.7f, 0, 0); // in the mark, but none of the bear's business
        if (answer == Answer.StunItAtOnce)
            Assert.True(bear.UseSkill(blow.DataId, false, Ann.ObjectId, AimPosition.CreatePosition(Ann.EntityTransform.Position)));
        else
            WaitUntil(() => bear.UseSkillComponent.IsUsingSkill);

        if (answer == Answer.StepOut)
            Ann.EntityTransform.Position += new Vector3(2, 0, 0);
        else if (answer == Answer.Roll)
            Roll(0.2f); // he is still in the mark when it lands
        else if (answer != Answer.Stay)
            bear.ApplyBuff(stun.DataId, BuffType.StatusEffect, 1, Ann.GetInfo(), null);
        // Stops at the first sign of a hit or a miss. The opening lasts just 1.5 seconds, so
        // waiting a fixed longer time could let it run out before it is checked.
        for (var i = 0; i < 60 && Ann.CurrentHp == 1000 && !IsOffBalance(); i++)
            Step();
        Assert.Equal((hpLeft, isOffBalance, 1000), (Ann.CurrentHp, IsOffBalance(), Wolf.CurrentHp));
        // The chance goes to Ann for getting out of the blow herself; stunning the bear doesn't
        // earn it.
        Assert.Equal(answer is Answer.StepOut or Answer.Roll, Ann.IndexOfBuff(BuffType.StatusEffect, chance.DataId) >= 0);
        Step();
        // Off balance lowers the bear's resistance by 0.5, so 100 becomes 100 * 1.5 = 150.
        Assert.Equal(isOffBalance ? 150 : 100, Hit(Ann, bear, 100));

        bool IsOffBalance() => bear.IndexOfBuff(BuffType.StatusEffect, offBalance.DataId) >= 0;
    }

    /// <summary>
    /// A hit ends the row. A miss or a stun lets the second blow follow, and the bear is off
    /// balance after that one, not after the first.
    /// </summary>
    [Theory]
    [InlineData(Answer.Stay, false)]
    [InlineData(Answer.StepOut, true)]
    [InlineData(Answer.StunIt, true)]
    public void ARowGoesOnUntilSomebodyIsHitAndOnlyItsEndLeavesAnOpening(Answer answer, bool goesOn)
    {
        // Its reach of 8 still finds Ann when she has gone 3 aside, where the first blow with its
        // reach of 2 would not.
        var last = Make<HeavyBlow>("Once more");
        (last.reach, last.radius, last.castDuration, last.offBalance) = (new() { baseAmount = 8 }, new() { baseAmount = 1.5f }, new() { baseAmount = 1 }, offBalance);
        GameInstance.AddSkills([last]);
        (blow.next, blow.coolDownDuration) = (last, new() { baseAmount = 30 });
        var bear = EnterBear(2);
        // EnterBear has just set this to 5 seconds. The shorter stun lets the bear recover in time
        // to go on with the row.
        stun.buff.duration = new() { baseAmount = 1 };
        WaitUntil(() => bear.UsingSkill == blow);
        if (answer == Answer.StepOut)
            Ann.EntityTransform.Position += new Vector3(3, 0, 0);
        else if (answer == Answer.StunIt)
            bear.ApplyBuff(stun.DataId, BuffType.StatusEffect, 1, Ann.GetInfo(), null);
        WaitUntil(() => bear.UsingSkill != blow);
        Assert.False(bear.IndexOfBuff(BuffType.StatusEffect, offBalance.DataId) >= 0);
        // WaitUntil would fail here for Stay, where the second blow must not come. The cool-down
        // of 30 keeps the first one from being repeated meanwhile.
        for (var i = 0; i < 60 && bear.UsingSkill != last; i++)
            Step();
        Assert.Equal(goesOn, bear.UsingSkill == last);
        if (!goesOn)
            return;
        // The second mark lies where Ann stands now, not where the first one was. Going 3 aside
        // takes her out of its radius of 1.5, so it misses.
        Assert.True(HeavyBlow.IsAimedAt(Ann.EntityTransform.Position, bear));
        Ann.EntityTransform.Position += new Vector3(3, 0, 0);
        WaitUntil(() => bear.IndexOfBuff(BuffType.StatusEffect, offBalance.DataId) >= 0);
    }

    /// <summary>
    /// The distance is measured from the bear's end to the mark at z = 2. If Ann stays, it stops
    /// leastDistance = 1.5 before her; if she is gone, it lands on the mark. If she comes 2 closer,
    /// to z = 0, it stops at z = -1.5, which is 3.5 short, and she is 2 from the mark and so
    /// outside its radius.
    /// </summary>
    [Theory]
    [InlineData(Answer.Stay, 970, 1.5f)]
    [InlineData(Answer.StepOut, 1000, 0)]
    [InlineData(Answer.StepCloser, 1000, 3.5f)]
    public void ALeapEndsInTheMarkOrBeforeWhoStandsInItsWay(Answer answer, int hpLeft, float distance)
    {
        var bear = EnterLeapingBear();
        bear.Get<MonsterActivityComponent>()!.leastDistance = 1.5f;
        var mark = Ann.EntityTransform.Position;
        WaitUntil(() => bear.UseSkillComponent.IsUsingSkill);
        if (answer == Answer.StepOut)
            Ann.EntityTransform.Position += new Vector3(2, 0, 0);
        else if (answer == Answer.StepCloser)
            Ann.EntityTransform.Position += new Vector3(0, 0, -2);
        WaitUntil(() => !bear.UseSkillComponent.IsUsingSkill);
        Assert.Equal(hpLeft, Ann.CurrentHp);
        Assert.Equal(distance, Vector3.Distance(bear.EntityTransform.Position, mark), 0.6f);
    }

    [Theory]
    [InlineData(0, 970)]
    [InlineData(3, 1000)]
    public void WhoRunsAlongALaneComesToItsEndWhoeverStandsInIt(float aside, int hpLeft)
    {
        // The run is as long as reach and overrun together, 6 + 2 = 8, though Ann is just 5 away.
        // The tolerance of 0.6 rules out 5 + 2 = 7.
        var bear = EnterLeapingBear();
        (blow.shape, blow.overrun, blow.leap) = (BlowShape.Lane, 2, 0.6f);
        var place = Vector3.Zero;
        // The place is read at each check, so it ends up as the spot where the blow began, even if
        // the bear has walked before.
        WaitUntil(() =>
        {
            place = bear.EntityTransform.Position;
            return bear.UseSkillComponent.IsUsingSkill;
        });
        Ann.EntityTransform.Position += new Vector3(aside, 0, 0);
        WaitUntil(() => !bear.UseSkillComponent.IsUsingSkill);
        Step(4);
        Assert.Equal(hpLeft, Ann.CurrentHp);
        Assert.Equal(8, Vector3.Distance(bear.EntityTransform.Position, place), 0.6f);
    }

    /// <summary>Although the mark lies under her feet.</summary>
    [Theory]
    [InlineData(BlowShape.Spot, true)]
    [InlineData(BlowShape.Spot, false)]
    [InlineData(BlowShape.Lane, true)]
    public void WhoeverIsHeldUpOnHisWayStrikesNobodyFromAfar(BlowShape shape, bool isHeldUp)
    {
        var bear = EnterLeapingBear();
        (blow.shape, blow.leap) = (shape, 0.6f);
        WaitUntil(() => bear.UseSkillComponent.IsUsingSkill);
        var place = bear.EntityTransform.Position;
        // Written out instead of WaitUntil, because the bear has to be put back before each step.
        // It then never gets near Ann, and the blow must not reach her from where it is held.
        for (var i = 0; i < 100 && bear.UseSkillComponent.IsUsingSkill; i++)
        {
            if (isHeldUp)
                bear.EntityTransform.Position = place;
            Step();
        }
        Step(2);
        Assert.Equal(isHeldUp ? 1000 : 970, Ann.CurrentHp);
    }

    /// <summary>In there nobody could strike back.</summary>
    [Fact]
    public void AChargeEndsAtTheBorderOfASafeArea()
    {
        // The area spans z = 4 to 12. From z = -3 a charge of 6 + 6 would end at z = 9, well
        // inside, so an end between 2 and 4 shows that the border stopped it.
        var village = new GameObject("Village").Add<BoxCollider>();
        (village.Centre, village.Size, village.IsTrigger) = (new Vector3(0, 0, 8), new Vector3(80, 6, 8), true);
        village.Add<SafeArea>();
        var bear = EnterLeapingBear();
        (blow.shape, blow.overrun, blow.leap) = (BlowShape.Lane, 6, 0.6f);
        WaitUntil(() => bear.UseSkillComponent.IsUsingSkill);
        Ann.EntityTransform.Position += new Vector3(3, 0, 0);
        WaitUntil(() => !bear.UseSkillComponent.IsUsingSkill);
        Step(4);
        Assert.InRange(bear.EntityTransform.Position.Z, 2, 4);
        Assert.False(bear.IsInSafeArea);
    }

    [Fact]
    public void NobodyTurnsInTheMiddleOfABlowAfterWhoHasReachedSafety()
    {
        var bear = EnterBear(2);
        bear.CurrentHp--;
        WaitUntil(() => bear.UseSkillComponent.IsUsingSkill);
        Step();
        // Taken one step into the blow and before Ann moves, as the direction to compare with.
        var ahead = bear.EntityTransform.Forward;
        Ann.EntityTransform.Position += new Vector3(4, 0, 0);
        Ann.IsInSafeArea = true;
        Step(3);
        Assert.True(bear.UseSkillComponent.IsUsingSkill);
        // A dot product above 0.95 allows a turn of about 18 degrees. Following Ann to her new
        // place would take more than 60.
        Assert.True(Vector3.Dot(ahead, bear.EntityTransform.Forward) > 0.95f, "it turns after him");
    }

    [Theory]
    [InlineData(0.3f, DamageType.Melee)]
    [InlineData(0, DamageType.Missile)]
    public void NobodyLeapsOrShootsOverAFence(float leap, DamageType damageType)
    {
        // Stands at z = 0, between the bear at -3 and Ann at 2. One case leaps, the other has a
        // missile weapon and doesn't leap.
        new GameObject("Fence").Add<BoxCollider>().Size = new Vector3(80, 2.4f, 0.2f);
        var bear = EnterLeapingBear();
        (blow.leap, bear.characterDatabase!.damageInfo.damageType) = (leap, damageType);
        // The blow must not begin in any of these steps, so it isn't enough to look at the end.
        for (var i = 0; i < 100; i++)
        {
            Step();
            Assert.False(bear.UseSkillComponent.IsUsingSkill);
        }
    }

    [Fact]
    public void WhoHasNoRoomToRunPastItsPreyLeapsAtIt()
    {
        // A lane of 6 + 2 from z = -3 would end at 5, behind this wall at 3.5, while a leap to Ann
        // at 2 ends before it.
        var wall = new GameObject("Wall").Add<BoxCollider>();
        (wall.Centre, wall.Size) = (new Vector3(0, 0, 3.5f), new Vector3(80, 2.4f, 0.2f));
        var leap = Make<HeavyBlow>("Leap");
        (leap.reach, leap.radius, leap.leap, leap.castDuration) = (new() { baseAmount = 6 }, new() { baseAmount = 1.5f }, 0.3f, new() { baseAmount = 1 });
        GameInstance.AddSkills([leap]);
        // Has to be set before the bear enters. With such a rate the leap is taken because the
        // lane is ruled out, not by luck.
        others = [new() { skill = leap, level = 1, useRate = 1e-9f }]; // never by chance
        var bear = EnterLeapingBear();
        (blow.shape, blow.overrun) = (BlowShape.Lane, 2);
        WaitUntil(() => bear.UseSkillComponent.IsUsingSkill);
        Assert.Equal(leap, bear.UsingSkill);
    }

    [Fact]
    public void WhoCantHaveItsTurnComesCloserForAPlainBlow()
    {
        var bear = EnterBear(6);
        bear.EntityTransform.Position = new Vector3(0, 0, -5);
        var (farthest, isHit) = (0f, false);
        // Keeps the greatest distance at which a plain attack began.
        bear.onAttackRoutine += (_, _, _, _, _, _, _) =>
            farthest = Math.Max(farthest, Vector3.Distance(bear.EntityTransform.Position, Ann.EntityTransform.Position));
        Ann.onReceivedDamage += (_, _, _, _, _, _, _, _, _, _) => isHit = true;
        // The condition also acts: before each step it marks the heavy blow as just taken by the
        // bear, so its turn for one doesn't come.
        WaitUntil(() =>
        {
            Ann.HuntersTurn.TakeHeavyBlow(bear.ObjectId);
            return isHit;
        });
        // The lower bound proves that a plain attack happened, as farthest starts at 0. The upper
        // one shows that the bear came closer than the 6 at which a heavy blow would do.
        Assert.InRange(farthest, 0.1f, 3);
        Assert.False(bear.UseSkillComponent.IsUsingSkill);
    }

    [Fact]
    public void WhoRisesInAMarkIsSparedIt()
    {
        var bear = EnterBear(2);
        // Three seconds instead of one leave time to fall and rise while the same blow is still
        // being prepared.
        blow.castDuration = new() { baseAmount = 3 };
        WaitUntil(() => bear.UsingSkill == blow);
        Ann.CurrentHp = 0;
        Step(5);
        Ann.CurrentHp = 500;
        Ann.OnRespawn();
        // She is still in the mark, so being spared has to come from her rising and not from her
        // place.
        Assert.True(HeavyBlow.IsAimedAt(Ann.EntityTransform.Position, bear));
        WaitUntil(() => bear.UsingSkill != blow);
        Step(5);
        Assert.Equal(500, Ann.CurrentHp);
        WaitUntil(() => Ann.CurrentHp < 500); // the next one she sees coming
    }

    [Fact]
    public void FriendsAreStruckInTurn()
    {
        var bob = EnterPlayer("Bob");
        var bear = EnterBear(2);
        bob.EntityTransform.Position = new Vector3(1.5f, 0, -1.5f);
        var struck = new List<IGameEntity?>();
        var isStriking = false;
        for (var i = 0; struck.Count < 4 && i < 600; i++)
        {
            (Ann.CurrentHp, bob.CurrentHp, bear.CurrentHp) = (1000, 1000, 1000);
            // Ann hurts the bear twice as much as Bob throughout, so choosing by damage alone
            // would favour her.
            if (i % 10 == 0)
                _ = (Hit(Ann, bear, 20), Hit(bob, bear, 10));
            Step();
            // Counts a blow in the step in which it begins; isStriking holds the state after the
            // step before.
            if (bear.UseSkillComponent.IsUsingSkill && !isStriking)
                struck.Add(bear.GetTargetEntity());
            isStriking = bear.UseSkillComponent.IsUsingSkill;
        }
        Assert.Equal([struck[0], struck[1], struck[0], struck[1]], struck);
        // The check above would also pass if one of them were struck four times. This one demands
        // that the first two are different people.
        Assert.Equal([Ann, bob], struck.Take(2).OrderBy(one => one!.Entity.Name));
    }

    /// <summary>
    /// The roll of 1.5 seconds outlasts the blow's cast time of 1, so Ann is still rolling when it
    /// lands.
    /// </summary>
    private void Roll(float distance)
    {
        var roll = Make<DodgeRollSkill>("Roll");
        (roll.rollDirection, roll.castDuration) = (distance, new() { baseAmount = 1.5f });
        GameInstance.AddSkills([roll]);
        Ann.Skills.Add(CharacterSkill.Create(roll, 1));
        Assert.True(Ann.UseSkill(roll.DataId, false, 0, AimPosition.CreatePosition(Vector3.UnitX)));
    }

    /// <summary>
    /// Looks before the first step, gives up after 200 steps and then fails. The condition is
    /// evaluated once more in the assertion, so one with side effects must bear that.
    /// </summary>
    private static void WaitUntil(Func<bool> isDone)
    {
        for (var i = 0; i < 200 && !isDone(); i++)
            Step();
        Assert.True(isDone());
    }

    /// <summary>
    /// Puts the two 5 apart, within the reach of 6, so that there is a way to leap. Moving them has
    /// to follow EnterBear, which places the bear close by.
    /// </summary>
    private MonsterCharacterEntity EnterLeapingBear()
    {
        blow.leap = 0.3f;
        var bear = EnterBear(6);
        Ann.EntityTransform.Position = new Vector3(0, 0, 2);
        bear.EntityTransform.Position = new Vector3(0, 0, -3);
        return bear;
    }

    /// <summary>
    /// Builds ground, effects, skill and monster kind, and returns the bear with Ann as its target.
    /// </summary>
    private MonsterCharacterEntity EnterBear(float reach)
    {
        var ground = new GameObject("Ground").Add<BoxCollider>();
        (ground.Centre, ground.Size) = (new Vector3(0, -0.5f, 0), new Vector3(80, 1, 80));
        Wolf.EntityTransform.Position = new Vector3(30, 0, 0);
        Ann.GameObject.Add<Agent>(); // who walks is no obstacle
        offBalance.buff = new() { ailment = AilmentPresets.Stun, duration = new() { baseAmount = 1.5f } };
        offBalance.buff.increaseResistances = [new() { damageElement = Game.DefaultDamageElement, amount = new() { baseAmount = -0.5f } }];
        chance.buff = new() { duration = new() { baseAmount = 1.5f } };
        stun.buff = new() { ailment = AilmentPresets.Stun, duration = new() { baseAmount = 5 } };
        GameInstance.AddStatusEffects([offBalance, chance, stun]);
        (blow.reach, blow.radius) = (new() { baseAmount = reach }, new() { baseAmount = 1.5f });
        (blow.castDuration, blow.offBalance, blow.chance) = (new() { baseAmount = 1 }, offBalance, chance);
        GameInstance.AddSkills([blow]);
        var kind = Make<MonsterCharacter>("Bear");
        kind.stats = Beast.stats;
        kind.stats.baseStats = kind.stats.baseStats with { moveSpeed = 4 };
        kind.allyId = 1;
        kind.skills = [new() { skill = blow, level = 1, useRate = 2 }, .. others];
        // Lowest and highest damage are equal, so the health left can be predicted exactly.
        kind.damageAmount = new() { amount = new() { baseAmount = new(10, 10) } };
        kind.damageInfo = new() { damageType = DamageType.Melee, hitDistance = 2, hitFov = 90 };
        GameInstance.MonsterCharacters.Add(kind.DataId, kind);
        var bear = Enter<MonsterCharacterEntity>("Bear", new Vector3(0, 0, -1.5f), bear => bear.characterDatabase = kind, actsByItself: true);
        Step(2);
        bear.SetAttackTarget(Ann);
        return bear;
    }
}
