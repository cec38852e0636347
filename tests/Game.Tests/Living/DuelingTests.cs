/*
 * Plays out duels between two players, Ann from the base class and Bob, from the challenge through
 * the countdown and the fight to what is restored afterwards. The constructor brings Bob in and
 * notes in a shared list who lost each duel that Ann was in. A test that needs a duel calls Begin,
 * which sends the challenge and accepts it, and then lets time pass with Step(count, seconds). The
 * fight itself opens about 3 s after the acceptance, so Step(4, 1) after Begin lands inside it,
 * while a shorter wait is still the countdown.
 */
namespace Living;

public class DuelingTests : VillageTest
{
    private readonly PlayerCharacterEntity bob;
    /// <summary>
    /// Filled by the handler on Ann's side alone, so one duel must leave exactly one entry: the
    /// loser's Id, or "nobody" when the duel ended without one.
    /// </summary>
    private readonly List<string> ends = [];

    public DuelingTests()
    {
        bob = EnterPlayer("Bob");
        // The map makes the dead drop what they carry. A duelist who still has his things after
        // dying therefore shows that a duel is exempt from the rule.
        BaseGameNetworkManager.CurrentMapInfo = new MapInfo { Name = "Meadow", playerDeadDropsNonEquipItems = true };
        Ann.Dueling.onEndDueling += loser => ends.Add(loser?.Id ?? "nobody");
        Step();
    }

    [Fact]
    public void TheyFightUntilOneDiesAndHeKeepsHisThings()
    {
        bob.NonEquipItems = [CharacterItem.Create(Fist)];
        Assert.False(Ann.IsEnemy(bob.GetInfo()));
        Begin();
        // 3 × 0.9 = 2.7 s is still countdown; the further 0.5 s makes 3.2 s and the fight is open.
        Step(3, 0.9);
        Assert.False(Ann.Dueling.DuelingStarted);
        Step(1, 0.5);
        Assert.True(Ann.IsEnemy(bob.GetInfo()) && bob.IsEnemy(Ann.GetInfo()));
        Hit(Ann, bob, 5000);
        Assert.Equal(0.9f, bob.HpRate, 0.02f); // no single blow decides it
        // One blow of 5000 took only about a tenth of his life, so it takes many to kill him.
        // Twelve in all leave some margin over the ten that exact tenths would need.
        for (var i = 0; i < 11; i++)
            Hit(Ann, bob, 5000);
        Step();
        Assert.Equal("Bob", Assert.Single(ends));
        Assert.Single(bob.NonEquipItems, item => item.NotEmptySlot());
        Assert.False(Ann.Dueling.DuelingStarted || bob.Dueling.DuelingStarted);
    }

    /// <summary>
    /// Each row kills Bob in the middle of the fight in a different way, so that the recovery is
    /// shown not to depend on who or what dealt the last damage.
    /// </summary>
    public static TheoryData<string, Action<DuelingTests>> Deaths => new()
    {
        { "by the rival's hand", test => { for (var i = 0; i < 12; i++) test.Hit(test.Ann, test.bob, 5000); } },
        { "by poison", test => { test.Poison(test.Ann, test.bob); test.bob.CurrentHp = 1; Step(15, 0.1); } },
        { "by a fall", test => test.bob.CurrentGameplayRule.ApplyFallDamage(test.bob, test.bob.EntityTransform.Position + new Vector3(0, 500, 0)) },
    };

    [Theory]
    [MemberData(nameof(Deaths))]
    public void WhoDiesGetsUpWhereHeLiesAsHeWasBefore(string how, Action<DuelingTests> die)
    {
        // Half his life before the duel gives the recovery a value that differs from both zero and
        // full, so 0.5 at the end can only be the state he came in with.
        bob.CurrentHp = bob.MaxHp / 2;
        Begin();
        Step(4, 1);
        die(this);
        Assert.True(bob.IsDead(), how);
        var place = bob.EntityTransform.Position;
        // He lies dead for at least 3 s and is up again by 4.5 s (3 + 1.5). The place is read at
        // his death, so a respawn elsewhere would show in X.
        Step(30, 0.1);
        Assert.True(bob.IsDead());
        Step(15, 0.1);
        Assert.Equal(0.5f, bob.HpRate, 0.03f);
        Assert.Equal(place.X, bob.EntityTransform.Position.X, 0.1f);
    }

    [Fact]
    public void BothBeginWithAllTheirLifeAndComeOutAsTheyWentIn()
    {
        (Ann.CurrentHp, bob.CurrentHp) = (Ann.MaxHp * 3 / 4, bob.MaxHp);
        Begin();
        Step(4, 1);
        Assert.Equal((1, 1), (Ann.HpRate, bob.HpRate));
        // Four blows of about a tenth each bring Ann from 1 to about 0.6, below the 0.75 she came
        // in with. Getting back to 0.75 therefore means a restored value and not merely a stopped
        // fight.
        for (var i = 0; i < 4; i++)
            Hit(bob, Ann, 5000);
        Assert.InRange(Ann.HpRate, 0.5f, 0.7f);
        Hit(Ann, bob, 5000);
        // Standing in a safe area for 4 s outlasts the roughly 3 s in which a duelist may return,
        // so Bob loses without dying.
        bob.IsInSafeArea = true;
        Step(4, 1);
        Assert.Equal("Bob", Assert.Single(ends));
        Assert.Equal(0.75f, Ann.HpRate, 0.03f);
        Assert.Equal(1, bob.HpRate);
    }

    /// <summary>
    /// Each row gives the expected loser, the seconds to wait after Begin and what then happens. At
    /// 1 s the countdown still runs and nobody loses; at 4 s the fight is open and whoever leaves
    /// it has lost.
    /// </summary>
    public static TheoryData<string, double, Action<DuelingTests>> Ends => new()
    {
        { "nobody", 8.1, _ => { } },
        { "nobody", 1, test => test.bob.IsInSafeArea = true },
        { "Bob", 4, test => test.bob.IsInSafeArea = true },
        { "nobody", 1, test => test.Fell(test.bob) },
        { "Bob", 4, test => test.bob.NetworkDestroy() },
        { "nobody", 1, test => test.bob.NetworkDestroy() },
    };

    [Theory]
    [MemberData(nameof(Ends))]
    public void EveryDuelEndsForBoth(string loser, double seconds, Action<DuelingTests> end)
    {
        // Longer than a challenge is remembered: the opponent must stay known.
        (Game.duelingRequestDuration, Game.duelingDuration) = (2, 5);
        Begin();
        Step((int)(seconds * 10), 0.1);
        end(this);
        // 4.2 s is longer than the time allowed for coming back, so leaving the ground has become
        // final by now.
        Step(42, 0.1);
        Assert.Equal(loser, Assert.Single(ends));
        // A start time of -1 means that no duel is set. Both sides are checked, because each
        // player has his own dueling component.
        Assert.Equal((-1, -1), (Ann.Dueling.DuelingStartTime, bob.Dueling.DuelingStartTime));
    }

    [Fact]
    public void WhoStepsOverAnEdgeMayComeBackAndNobodyIsHurtMeanwhile()
    {
        Begin();
        Step(4, 1);
        // The second round shows that coming back resets the allowance: 2.5 s outside leaves about
        // 0.5 s of 3 each time, whereas two absences added up would be 5 s and would end the duel.
        for (var i = 0; i < 2; i++)
        {
            bob.IsInSafeArea = true;
            Step(25, 0.1);
            Assert.InRange(bob.Dueling.SecondsToReturn, 0.3, 0.7);
            Assert.False(bob.CanReceiveDamageFrom(Ann.GetInfo()) || Ann.CanReceiveDamageFrom(bob.GetInfo()));
            bob.IsInSafeArea = false;
            Step(10, 0.1);
        }
        Assert.Empty(ends);
        Assert.True(bob.CanReceiveDamageFrom(Ann.GetInfo()) && Ann.CanReceiveDamageFrom(bob.GetInfo()));
    }

    [Fact]
    public void PoisonHurtsNeitherWhileOneOfThemStandsInASafeArea()
    {
        Begin();
        Step(4, 1);
        Poison(bob, Ann);
        Poison(Ann, bob);
        bob.IsInSafeArea = true;
        // One step with Bob already in the safe area comes before the values are taken, so the
        // comparison covers only time in which the pause is in force.
        Step();
        var before = (Ann.CurrentHp, bob.CurrentHp);
        // 2.5 s stays under the time allowed for returning; a longer wait would end the duel
        // instead of pausing it.
        Step(25, 0.1);
        Assert.Equal(before, (Ann.CurrentHp, bob.CurrentHp));
        bob.IsInSafeArea = false;
        Step(25, 0.1);
        Assert.True(Ann.CurrentHp < before.Item1 && bob.CurrentHp < before.Item2);
    }

    [Fact]
    public void PoisonOfTheFightEndsWithIt()
    {
        var poison = Make<StatusEffect>("Poison");
        // Far longer than the test runs, so a poison that is gone was removed and did not expire.
        poison.buff.duration.baseAmount = 60;
        GameInstance.AddStatusEffects([poison]);
        Begin();
        Step(4, 1);
        // Bob's poison comes from the wolf and Ann's from her rival. Only the rival's may vanish
        // with the duel, which gives the counts 0 for Ann and 1 for Bob.
        bob.ApplyBuff(poison.DataId, BuffType.StatusEffect, 1, Wolf.GetInfo(), null);
        Ann.ApplyBuff(poison.DataId, BuffType.StatusEffect, 1, bob.GetInfo(), null);
        bob.IsInSafeArea = true;
        Step(4, 1);
        Assert.Equal("Bob", Assert.Single(ends));
        Assert.Equal((0, 1), (Ann.Buffs.Count, bob.Buffs.Count));
    }

    [Fact]
    public void OnlyTheRivalsGroundIsDangerous()
    {
        var holder = new GameObject("Rain");
        holder.Add<Engine.Space.SphereCollider>().IsTrigger = true;
        var area = holder.Add<AreaDamageEntity>();
        area.Setup(bob.GetInfo(), null, 0, 0, 0, [], null, 0, null, 60, 1);
        Manager.Assets.NetworkSpawn(area.Identity);
        var user = area.Get<AreaUser>()!;
        // The same area, owned by Bob, is asked before and during the duel: it turns against Ann
        // only once they fight, and not against its owner.
        Assert.False(user.IsAgainst(Ann));
        Begin();
        Step(4, 1);
        Assert.Equal((true, false), (user.IsAgainst(Ann), user.IsAgainst(bob)));
    }

    [Fact]
    public void TwoWhoAskEachOtherFightAndHearOfNoMistake()
    {
        var told = new List<UITextKeys>();
        ClientGenericActions.onClientReceiveGameMessage += told.Add;
        Ann.Dueling.CallServerSendDuelingRequest(bob.ObjectId);
        // This second challenge already settles the duel, as each has now asked the other. The
        // acceptance and the challenge that follow come too late to matter and must not produce a
        // message.
        bob.Dueling.CallServerSendDuelingRequest(Ann.ObjectId);
        Ann.Dueling.CallServerAcceptDuelingRequest();
        Ann.Dueling.CallServerSendDuelingRequest(bob.ObjectId);
        Step();
        // Unsubscribed before the asserts, since the event is static and a failed assert would
        // otherwise leave the list attached for later tests.
        ClientGenericActions.onClientReceiveGameMessage -= told.Add;
        Assert.True(Ann.Dueling.IsDueling && bob.Dueling.IsDueling);
        Assert.Empty(told);
    }

    [Fact]
    public void WhoeverThinksAboutAChallengeHearsTheNextOneAfterIt()
    {
        var (cyd, dan, eve) = (EnterPlayer("Cyd"), EnterPlayer("Dan"), EnterPlayer("Eve"));
        Step();
        // Four challenges reach Bob at once. He is shown the first, and the others wait in the
        // order in which they came.
        foreach (var challenger in new[] { Ann, cyd, dan, eve })
            challenger.Dueling.CallServerSendDuelingRequest(bob.ObjectId);
        Assert.Same(Ann, bob.Dueling.DuelingCharacter);
        bob.Dueling.CallServerDeclineDuelingRequest();
        Step(2);
        Assert.Same(cyd, bob.Dueling.DuelingCharacter);
        // Two steps of half the duration plus 0.1 s outlast Cyd's challenge by 0.2 s, so it lapses
        // unanswered and Dan's comes up.
        Step(2, Game.duelingRequestDuration / 2 + 0.1);
        Step();
        Assert.Same(dan, bob.Dueling.DuelingCharacter);

        // Whoever waits for an answer has no time for others.
        Ann.Dueling.CallServerSendDuelingRequest(eve.ObjectId);
        Assert.Null(eve.Dueling.DuelingCharacter);

        bob.Dueling.CallServerSendDuelingRequest(eve.ObjectId); // two who ask each other have agreed
        Assert.Same(eve, bob.Dueling.DuelingCharacter);
        Assert.True(bob.Dueling.IsDueling && eve.Dueling.IsDueling);
        bob.Dueling.EndDueling(null);
        Step(2);
        Assert.Null(bob.Dueling.DuelingCharacter); // the others know that he had no time
    }

    [Fact]
    public void BeastsSeekNoDuelistsAndABiteEndsTheFightForBoth()
    {
        Beast.characteristic = MonsterCharacteristic.Aggressive;
        var wolf = Enter<MonsterCharacterEntity>("Grey wolf", new Vector3(0, 0, 3), wolf => wolf.characterDatabase = Beast, actsByItself: true);
        var life = wolf.Get<MonsterActivityComponent>()!;
        // Switched off so that the wolf does not act during the steps; the search is called by
        // hand instead.
        life.Enabled = false;
        Assert.True(life.FindEnemy());
        // Drops the target that the first search found, so the second search starts from nothing.
        wolf.SetTargetEntity(null);
        Ann.CurrentHp = Ann.MaxHp * 3 / 4;
        Begin();
        Assert.False(life.FindEnemy());
        Step(4, 1);
        Hit(bob, Ann, 5000);
        Assert.True(Ann.Dueling.DuelingStarted);
        // A single point of damage from outside the duel is enough to break it off. Both sides
        // must name the wolf's data id as the interrupter, though only Ann was bitten.
        Hit(Wolf, Ann, 1);
        Assert.Equal("nobody", Assert.Single(ends));
        Assert.Equal((Wolf.CharacterDatabase.DataId, Wolf.CharacterDatabase.DataId), (Ann.Dueling.Interrupter, bob.Dueling.Interrupter));
        Assert.Equal(0.75f, Ann.HpRate, 0.01f); // what the rival had done is gone
    }

    [Fact]
    public void NobodyIsForcedToFight()
    {
        Ann.Dueling.CallServerSendDuelingRequest(bob.ObjectId);
        // The challenger cannot accept in the other's place, and the next two calls show that
        // nobody can duel himself.
        Ann.Dueling.CallServerAcceptDuelingRequest();
        Ann.Dueling.CallServerSendDuelingRequest(Ann.ObjectId);
        Ann.Dueling.CallServerAcceptDuelingRequest();
        // Bob answers only after 5.5 s, and by then there is no challenge left to accept.
        Step(11, 0.5);
        bob.Dueling.CallServerAcceptDuelingRequest();
        Assert.Equal(-1, Ann.Dueling.DuelingStartTime);

        bob.IsInSafeArea = true;
        Ann.Dueling.CallServerSendDuelingRequest(bob.ObjectId);
        Assert.Null(bob.Dueling.DuelingCharacter);

        // He could neither strike nor step aside.
        (bob.IsInSafeArea, bob.IsWarping) = (false, true);
        Ann.Dueling.CallServerSendDuelingRequest(bob.ObjectId);
        Assert.Null(bob.Dueling.DuelingCharacter);
    }

    /// <summary>Whoever trades has no free hands.</summary>
    [Fact]
    public void NobodyTradesInAFight()
    {
        var cyd = EnterPlayer("Cyd");
        Step();
        // Cyd's offer is made before the duel and accepted during it, so the check has to be made
        // at the acceptance too. Bob's own offer afterwards must not reach Cyd.
        cyd.Dealing.CallServerSendDealingRequest(Ann.ObjectId);
        Begin();
        Ann.Dealing.CallServerAcceptDealingRequest();
        bob.Dealing.CallServerSendDealingRequest(cyd.ObjectId);
        Assert.Equal((false, null), (Ann.IsDealing, cyd.Dealing.DealingCharacter));
    }

    private void Poison(BaseCharacterEntity from, BaseCharacterEntity to)
    {
        var poison = Make<StatusEffect>("Poison");
        poison.buff.duration.baseAmount = 60;
        poison.buff.damageOverTimes = [new() { amount = new() { baseAmount = new(9, 9) } }];
        // ApplyBuff is given only the DataId, so the effect has to be registered before it can be
        // applied.
        GameInstance.AddStatusEffects([poison]);
        to.ApplyBuff(poison.DataId, BuffType.StatusEffect, 1, from.GetInfo(), null);
    }

    private void Begin()
    {
        Ann.Dueling.CallServerSendDuelingRequest(bob.ObjectId);
        bob.Dueling.CallServerAcceptDuelingRequest();
        // Checks only that the two are paired. The countdown is just beginning, so blows need a
        // Step of more than 3 s first.
        Assert.Same(bob, Ann.Dueling.DuelingCharacter);
    }
}
