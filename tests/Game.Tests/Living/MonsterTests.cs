/*
 * Checks how monsters choose, keep and give up their prey, how a pack shares out its blows and its
 * room, and how monsters spawn and reward their killers. Tests that need a thinking monster get it
 * from EnterFox, tune its MonsterActivityComponent, and then alternate Hit with Step, because
 * decisions are made while time passes. The foxes share the Beast data, so a change to it applies
 * to the whole pack and to the wolf where it uses the same kind. HuntersTurn, which times the
 * blows against one person, is also tested alone.
 */
using Engine.Pictures;
using Engine.Space;

namespace Living;

public class MonsterTests : VillageTest
{
    [Fact]
    public void ItRunsHomeUnharmedAndWhole()
    {
        var fox = EnterFox();
        var activity = fox.Get<MonsterActivityComponent>()!;
        // Moving its home away has the same effect as luring the fox 20 from it.
        fox.SetSpawnPosition(new Vector3(20, 0, 0));
        fox.CurrentHp = 10;
        Step(4);
        Assert.Equal((true, true, 1000, 3), (activity.IsMovingBack, fox.IsImmune, fox.CurrentHp, fox.DynamicMovespeedRate));
        // Brings home to the fox, so that it arrives at once and the end of the run can be
        // checked.
        fox.SetSpawnPosition(fox.EntityTransform.Position);
        Step(2);
        Assert.Equal((false, false, 1), (activity.IsMovingBack, fox.IsImmune, fox.DynamicMovespeedRate));
    }

    /// <summary>A step over the border, or a moment in which nobody can be hurt, doesn't give back what a fight has taken.</summary>
    [Theory]
    [InlineData("prey in the village", 10, true)]
    [InlineData("prey in the village", 100, false)]
    [InlineData("prey just called back", 10, true)]
    [InlineData("itself in the village", 10, true)]
    public void ItKeepsItsWoundsWhileItIsStillFought(string what, int steps, bool keeps)
    {
        var fox = EnterFox(new Vector3(0, 0, 3));
        var activity = fox.Get<MonsterActivityComponent>()!;
        fox.SetSpawnPosition(new Vector3(0, 0, 6));
        // Leaves 400 of 1000, so health below 700 later means that it hasn't been healed.
        Hit(Ann, fox, 600);
        Step(3);
        // One of the three flags is set, depending on the case. Ten steps of it must be forgiven,
        // a hundred not.
        Ann.IsInSafeArea = what == "prey in the village";
        Ann.IsImmune = what == "prey just called back";
        fox.IsInSafeArea = what == "itself in the village";
        Step(steps);
        (Ann.IsInSafeArea, Ann.IsImmune, fox.IsInSafeArea) = (false, false, false);
        Step(3);
        // Wounds and prey are kept together or lost together.
        Assert.Equal((keeps, keeps), (fox.CurrentHp < 700, fox.GetTargetEntity() == Ann && !activity.IsMovingBack));
    }

    [Fact]
    public void ItTurnsOnWhoHurtsIt()
    {
        var fox = EnterFox();
        Hit(Ann, fox, 1);
        Assert.Same(Ann, fox.GetTargetEntity());
        Ann.CurrentHp = 0;
        // After 200 steps the fallen Ann is still its target; after 350 it has let her go.
        Step(200);
        Assert.Same(Ann, fox.GetTargetEntity()); // she may rise
        Step(150);
        Assert.Null(fox.GetTargetEntity());
    }

    /// <summary>It runs home only if nobody is left who has hurt it.</summary>
    [Theory]
    [InlineData("falls", 5, true)]
    [InlineData("falls", 40, false)]
    [InlineData("leaves", 5, true)]
    [InlineData("can't be reached", 5, true)]
    public void WhenItsPreyIsGoneItTurnsToTheNextWhoHurtIt(string end, float away, bool goesOn)
    {
        var bob = EnterPlayer("Bob");
        var fox = EnterFox(new Vector3(0, 0, 1.2f));
        var activity = fox.Get<MonsterActivityComponent>()!;
        (activity.maxDistanceFromSpawnPoint, activity.followTargetDuration, activity.switchTargetDelay) = (18, 2, 1000);
        // Home is 10 aside with a limit of 18. Ann at 5 is about 11 from it and may be hunted; at
        // 40 she is about 41 from it, so the fox goes home instead.
        fox.SetSpawnPosition(new Vector3(10, 0, 0));
        // Both have to hurt it, since it turns to those who did. The target is then set to Bob by
        // hand, and the long switchTargetDelay keeps it from leaving him for any other reason.
        Hit(bob, fox, 1);
        Hit(Ann, fox, 1);
        fox.SetAttackTarget(bob);
        Ann.EntityTransform.Position = new Vector3(0, 0, away);
        if (end == "falls")
            bob.CurrentHp = 0;
        else if (end == "leaves")
            bob.NetworkDestroy();
        else
            bob.EntityTransform.Position = new Vector3(0, 15, 0);
        // Ends at whichever comes first, the new prey or the way home, and the check below tells
        // which it was.
        for (var i = 0; i < 400 && !activity.IsMovingBack && fox.GetTargetEntity() != Ann; i++) // he may rise
            Step();
        Assert.Equal((goesOn, !goesOn), (fox.GetTargetEntity() == Ann, activity.IsMovingBack));
    }

    /// <summary>Until it has worn off, whatever an archer does to them. Whoever only looks on isn't drawn into the fight.</summary>
    [Fact]
    public void AWarCryDrawsFoesFromAnArcher()
    {
        BaseGameNetworkManager.CurrentMapInfo = new MapInfo { Name = "Wood" };
        var cry = Make<InstantCastAreaBuffSkill>("Cry");
        (cry.castDistance, cry.draws) = (new() { baseAmount = 10 }, new() { duration = new() { baseAmount = 8 } });
        var bob = EnterPlayer("Bob");
        bob.EntityTransform.Position = new Vector3(0, 0, 9);
        var foes = Enumerable.Range(0, 3).Select(i => EnterFox(new Vector3(i * 2 - 2, 0, 4), Game.monsterLayer)).ToList();
        // Stands within the cry's range of 10 too, but isn't hit by anybody, so it must stay
        // without a target.
        var idler = EnterFox(new Vector3(0, 0, -4), Game.monsterLayer);
        // Without these delays a single hit is enough to turn a foe, so just the cry can hold them
        // against Bob.
        foreach (var life in foes.Select(foe => foe.Get<MonsterActivityComponent>()!))
            life.followTargetDuration = life.switchTargetDelay = 0;
        Shoot(1);
        Assert.All(foes, foe => Assert.Same(bob, foe.GetTargetEntity()));
        cry.ApplySkill(Ann, 1, false, CharacterItem.Empty, 0, 0, [], 0, default, null, null);
        // Goes by the clock and stops 0.1 seconds before the cry wears off, so the last check
        // doesn't fall on the very end.
        for (var end = Time.Now + cry.draws.GetDuration(1) - 0.1; Time.Now < end;)
        {
            Shoot(1);
            Assert.All(foes, foe => Assert.Same(Ann, foe.GetTargetEntity()));
        }
        Assert.Null(idler.GetTargetEntity());
        // Once the cry is over, Bob's hits have to work again as before.
        Shoot(20);
        Assert.All(foes, foe => Assert.Same(bob, foe.GetTargetEntity()));

        void Shoot(int times)
        {
            for (; times > 0; times--, Step())
                foes.ForEach(foe => Hit(bob, foe, 1));
        }
    }

    /// <summary>Or the whole pack would run to the archer, and the other had nobody to fight.</summary>
    [Fact]
    public void OfFriendsEachHasFoesOfHisOwn()
    {
        BaseGameNetworkManager.CurrentMapInfo = new MapInfo { Name = "Wood" };
        var bob = EnterPlayer("Bob");
        // Out of the way, so that it takes no part in the fight.
        Wolf.EntityTransform.Position = new Vector3(50, 0, 0);
        bob.EntityTransform.Position = new Vector3(0, 0, -5);
        (Beast.visualRange, Ann.Level, bob.Level, Ann.GameObject.Layer, bob.GameObject.Layer) = (9, 9, 9, Game.playerLayer, Game.playerLayer);
        var pack = Enumerable.Range(0, 4).Select(i => EnterFox(new Vector3(i * 2 - 3, 0, 4), Game.monsterLayer)).ToList();
        // Just one fox is hit, and by Bob. The rest join by themselves and have to spread out, two
        // to each friend, instead of following the first to him.
        GoTogether(bob, true, () => Hit(bob, pack[0], 1));
        Assert.Equal((2, 2), (pack.Count(fox => fox.GetTargetEntity() == Ann), pack.Count(fox => fox.GetTargetEntity() == bob)));
    }

    /// <summary>Whoever strikes a foe at hand keeps it from who shoots at it, but two at it have it outnumbered.</summary>
    [Theory]
    [InlineData(9, false)]
    [InlineData(1.5f, true)]
    public void ABladeKeepsItsFoeWhichIsCorneredByTwo(float away, bool turns)
    {
        Beast.damageInfo = new() { damageType = DamageType.Melee, hitDistance = 1, hitFov = 90 };
        var fox = EnterFox(new Vector3(0, 0, 1.2f));
        var life = fox.Get<MonsterActivityComponent>()!;
        var cornered = Make<StatusEffect>("Cornered");
        cornered.buff = new() { duration = new() { baseAmount = 60 } };
        GameInstance.AddStatusEffects([cornered]);
        (life.switchTargetDelay, life.cornered, life.dazeAmongSeveral) = (0, cornered, Make<StatusEffect>("Brief"));
        var daze = Make<StatusEffect>("Daze");
        var bob = EnterPlayer("Bob");
        bob.EntityTransform.Position = new Vector3(0, 0, away);
        Hit(Ann, fox, 1);
        // One attacker alone doesn't corner it.
        Assert.Empty(fox.Buffs);
        Assert.Same(daze, life.Shorten(daze)); // for whoever is alone nothing changes
        // Remembers a turn in any step, as the fox may have turned back by the end.
        var hasTurned = false;
        for (var i = 0; i < 20; i++, Step())
        {
            Hit(bob, fox, 1);
            hasTurned |= fox.GetTargetEntity() == bob;
        }
        // The effect is there once however often the two strike, and also when Bob shoots from
        // afar. Whether the fox turns to him depends on his distance.
        Assert.Equal((turns, 1), (hasTurned, fox.Buffs.Count));
        // With two attackers a long daze is replaced by the brief one.
        Assert.Same(life.dazeAmongSeveral, life.Shorten(daze));
    }

    /// <summary>Or it would be dead at once. Whoever is left alone with it isn't to suffer for his friend.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(3, true)]
    [InlineData(4, false)]
    public void ABeginnersBeastStandsLongerAsLongAsTwoStrikeIt(int level, bool standsLonger)
    {
        var fox = EnterFox(new Vector3(0, 0, 1.2f));
        fox.Level = level;
        var life = fox.Get<MonsterActivityComponent>()!;
        var cornered = Make<StatusEffect>("Cornered");
        cornered.buff = new() { duration = new() { baseAmount = 5 } };
        GameInstance.AddStatusEffects([cornered]);
        (life.cornered, life.dazeAmongSeveral) = (cornered, Make<StatusEffect>("Brief"));
        var bob = EnterPlayer("Bob");
        Hit(Ann, fox, 1);
        // A share of 1 means that blows do their full damage.
        Assert.Equal(1, life.FindShareOfBlows());
        Hit(bob, fox, 1);
        // Levels 1 and 3 get the protection, level 4 no longer does.
        Assert.Equal(standsLonger, life.FindShareOfBlows() < 0.8f);
        // Ten seconds in which just Ann strikes, twice as long as the effect lasts. Bob's part
        // must be forgotten by then, though the fight never paused.
        for (var i = 0; i < 100; i++, Step(1, 0.1))
            Hit(Ann, fox, 1);
        Assert.Equal(1, life.FindShareOfBlows());
    }

    /// <summary>Two who share a pack would hardly be in danger.</summary>
    [Theory]
    [InlineData(true, true, 1)]
    [InlineData(false, true, 1)]
    [InlineData(true, false, 0)]
    public void TwoCornerEachOfAPack(bool isParty, bool isPack, int effects)
    {
        BaseGameNetworkManager.CurrentMapInfo = new MapInfo { Name = "Wood" };
        var cornered = Make<StatusEffect>("Cornered");
        cornered.buff = new() { duration = new() { baseAmount = 60 } };
        GameInstance.AddStatusEffects([cornered]);
        var bob = EnterPlayer("Bob");
        (Ann.GameObject.Layer, bob.GameObject.Layer) = (Game.playerLayer, Game.playerLayer);
        var (own, other) = (EnterFox(new Vector3(0, 0, 1.2f), Game.monsterLayer), EnterFox(new Vector3(5, 0, 1.2f), Game.monsterLayer));
        own.Get<MonsterActivityComponent>()!.cornered = cornered;
        // Another kind of monster no longer counts as the same pack, although it stands in the
        // same place.
        if (!isPack)
            other.characterDatabase = Make<MonsterCharacter>("Deer");
        if (isParty)
            GoTogether(bob, true, Fight);
        else
            Fight();
        Assert.Equal(effects, own.Buffs.Count);

        // Each fights a fox of their own, so the effect can't come from two striking the same one.
        void Fight() => _ = (Hit(bob, other, 1), Hit(Ann, own, 1));
    }

    /// <summary>Or nobody would ever ask anything of an archer behind a blade.</summary>
    [Theory]
    [InlineData(2, 1)]
    [InlineData(1, 0)]
    public void OfSeveralWhoFightABladeOneGetsPastItToTheArcher(int foes, int getPast)
    {
        BaseGameNetworkManager.CurrentMapInfo = new MapInfo { Name = "Wood" };
        Beast.damageInfo = new() { damageType = DamageType.Melee, hitDistance = 2, hitFov = 90 };
        Wolf.EntityTransform.Position = new Vector3(50, 0, 0);
        var bob = EnterPlayer("Bob");
        bob.EntityTransform.Position = new Vector3(0, 0, -9);
        (Ann.GameObject.Layer, bob.GameObject.Layer) = (Game.playerLayer, Game.playerLayer);
        var pack = Enumerable.Range(0, foes).Select(i => EnterFox(new Vector3(i * 1.5f, 0, 1.2f), Game.monsterLayer)).ToList();
        // The highest number that was after Bob at the same time. With two foxes it has to reach
        // one and not two; a single fox must stay with Ann.
        var most = 0;
        for (var i = 0; i < 300; i++, Step())
        {
            (Ann.CurrentHp, bob.CurrentHp) = (1000, 1000);
            // Both hurt every fox alike, so nothing but the rule about blades decides whom they go
            // for.
            if (i % 20 == 0)
                pack.ForEach(fox => _ = (Hit(Ann, fox, 1), Hit(bob, fox, 1)));
            most = Math.Max(most, pack.Count(fox => fox.GetTargetEntity() == bob));
        }
        Assert.Equal(getPast, most);
    }

    /// <summary>That is how a blade keeps a beast off a bow.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(5, true)]
    public void SomeBlowsDrawAFoeFromWhomeverItFights(float seconds, bool isDrawn)
    {
        var fox = EnterFox(new Vector3(0, 0, 1.2f));
        // So long a delay means that an ordinary blow from Ann couldn't take the fox from Bob.
        fox.Get<MonsterActivityComponent>()!.switchTargetDelay = 1000;
        var bob = EnterPlayer("Bob");
        Hit(bob, fox, 1);
        var strike = Make<Skill>("Strike");
        strike.holdsFor = seconds;
        // Called directly so that the skill with its holdsFor goes along with the damage.
        fox.ApplyDamage(HitBoxPosition.None, default, Ann.GetInfo(), new() { [Game.DefaultDamageElement] = new(1, 1) }, null, strike, 1, 1);
        Assert.Equal(isDrawn ? Ann : bob, fox.GetTargetEntity());
        // Now nothing but the hold stands in the way of switching. No step runs between the hits,
        // so the five seconds can't run out.
        fox.Get<MonsterActivityComponent>()!.switchTargetDelay = -1;
        for (var i = 0; i < 20; i++)
            Hit(bob, fox, 1);
        Assert.Equal(isDrawn ? Ann : bob, fox.GetTargetEntity());
    }

    /// <summary>An archer who backs off is followed. One on a rock is left alone in the end.</summary>
    [Theory]
    [InlineData(4, false)]
    [InlineData(0, true)]
    public void WhoIsShotAtKeepsFollowingAsLongAsHeGetsAnywhere(float speed, bool givesUp)
    {
        var ground = new GameObject("Ground").Add<BoxCollider>();
        (ground.Centre, ground.Size) = (new Vector3(0, -0.5f, 0), new Vector3(80, 1, 80));
        Beast.damageInfo = new() { damageType = DamageType.Melee, hitDistance = 1, hitFov = 90 };
        Beast.stats.baseStats = Beast.stats.baseStats with { moveSpeed = speed };
        // Far beyond the weapon's reach of 1, so the fox has to walk to answer a shot. With a
        // speed of 0 it gets no closer.
        var fox = EnterFox(new Vector3(0, 0, 36));
        var activity = fox.Get<MonsterActivityComponent>()!;
        (activity.maxDistanceFromSpawnPoint, activity.followTargetDuration) = (0, givesUp ? 14 : 2); // each hit that it can't answer makes it shorter
        var isWholeAgain = false;
        for (var shots = 0; shots < 7; shots++)
        {
            Hit(Ann, fox, 1);
            Step(20);
            // Full health after a shot shows that it gave up and recovered. It is noted after
            // every shot, because the next one wounds the fox again.
            isWholeAgain |= fox.CurrentHp == fox.MaxHp;
        }
        Assert.Equal(givesUp, isWholeAgain);
    }

    /// <summary>
    /// Only who leaves is left alone: nobody turns his back on who strikes him, shoots at him or stands on his land, unless it's very far away.
    /// </summary>
    [Theory]
    [InlineData(20, 1.2f, 10, DamageType.Melee, false)]
    [InlineData(20, 12, 10, DamageType.Missile, false)]
    [InlineData(17, 8, 0, DamageType.Missile, false)]
    [InlineData(20, 1.2f, 0, DamageType.Melee, true)]
    [InlineData(40, 12, 10, DamageType.Missile, true)]
    public void WhoIsFoughtDoesntRunHome(float fromHome, float away, int blows, DamageType weapon, bool givesUp)
    {
        // The melee weapon reaches 2, the missile 15, so in each case the fox can strike Ann from
        // where it stands.
        Beast.damageInfo = new() { damageType = weapon, hitDistance = 2, hitFov = 90, missileDistance = 15 };
        var fox = EnterFox(new Vector3(0, 0, away));
        var activity = fox.Get<MonsterActivityComponent>()!;
        (activity.maxDistanceFromSpawnPoint, activity.followTargetDuration) = (18, 7); // each shot from afar makes it shorter
        Hit(Ann, fox, 1);
        // Home is moved after the first hit, so the fight is under way when the fox finds itself
        // too far out. With 17 and 8 it is about 18.8 from home and over the limit of 18, but Ann
        // near the origin is still within it. At 40 even steady blows don't hold it.
        fox.SetSpawnPosition(new Vector3(fromHome, 0, 0));
        // Twelve rounds with one blow in each of the first ones. It stops at the first sign of
        // running home, which might otherwise be over by the end.
        for (var i = 0; i < 12 && !activity.IsMovingBack; i++)
        {
            if (i < blows)
                Hit(Ann, fox, 1);
            Step(10);
        }
        Assert.Equal(givesUp, activity.IsMovingBack);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void EachOfAPackHasHisTurn(int hunters)
    {
        // No monsters are needed; numbers from 1 up stand for them.
        var turn = new HuntersTurn();
        var blows = new int[hunters];
        // Forty seconds at thirty steps a second.
        for (var i = 0; i < 30 * 40; i++)
        {
            Step(1, 1 / 30.0);
            for (var hunter = 0; hunter < hunters; hunter++)
            {
                // Asking doesn't use up the turn. A blow counts when TakeCommonBlow reports it, so
                // both calls belong together.
                if (!turn.AskForBlow((uint)hunter + 1))
                    continue;
                turn.TakeCommonBlow((uint)hunter + 1, true);
                blows[hunter]++;
            }
        }
        Assert.InRange(blows.Max() - blows.Min(), 0, 1);
        // About one blow every two seconds in total, whether two, three or four are hunting. A
        // bigger pack shares the same number among more.
        Assert.InRange(blows.Sum(), 20, 24);
    }

    /// <summary>The first time it is a warning, and who has several foes has trouble enough.</summary>
    [Theory]
    [InlineData(1, false, false)]
    [InlineData(2, false, true)]
    [InlineData(2, true, false)]
    public void WhoStandsStillInTheMarksGetsNoRest(int blows, bool isPack, bool goesOn)
    {
        var turn = new HuntersTurn();
        for (var i = 0; i < blows; i++)
        {
            if (isPack)
                turn.TakeCommonBlow(9, true);
            // Zero steps the first time, then 80, which separates the second heavy blow from the
            // first.
            Step(i * 80);
            turn.TakeHeavyBlow(7);
            Step(20);
            // Tells that the heavy blow has found its mark. Twice in a row makes the next one due,
            // unless another hunter has been striking in between.
            turn.NoteMet();
        }
        turn.TakeCommonBlow(7, true);
        Assert.Equal(goesOn, turn.IsHeavyBlowDue);
    }

    /// <summary>Also if the other falls at once, as hens do; some wait for nothing.</summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(100_000, 0)]
    [InlineData(0, 6)]
    public void WhoGrazesBesideAFightRunsOff(int damage, float boltsFrom)
    {
        var ground = new GameObject("Ground").Add<BoxCollider>();
        (ground.Centre, ground.Size) = (new Vector3(0, -0.5f, 0), new Vector3(80, 1, 80));
        Beast.stats.baseStats = Beast.stats.baseStats with { moveSpeed = 5 };
        var struck = EnterFox(new Vector3(0, 0, 2), Game.monsterLayer);
        var shy = EnterFox(new Vector3(0, 0, 5), Game.monsterLayer);
        var life = shy.Get<MonsterActivityComponent>()!;
        (life.isShy, life.randomWanderDistance, life.maxDistanceFromSpawnPoint, life.boltsFrom) = (true, 12, 0, boltsFrom);
        // Too slow to explain the distance below, so the shy one must have run and not just
        // wandered off.
        Beast.wanderMoveSpeed = 0.1f;
        if (damage > 0)
            Hit(Ann, struck, damage);
        Step(60);
        // It starts 5 from Ann and has to get to 8 at least. In the case without damage, boltsFrom
        // = 6 makes her nearness enough.
        Assert.InRange(Vector3.Distance(shy.EntityTransform.Position, Ann.EntityTransform.Position), 8, 20);
    }

    /// <summary>Who can't step aside is pushed there, but through no wall.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APackStandsAroundItsPreyNotInOneAnother(bool isDazed)
    {
        var wall = new GameObject("Wall").Add<BoxCollider>();
        (wall.Centre, wall.Size) = (new Vector3(0, 1, 2.1f), new Vector3(80, 2, 0.2f));
        var ground = new GameObject("Ground").Add<BoxCollider>();
        (ground.Centre, ground.Size) = (new Vector3(0, -0.5f, 0), new Vector3(80, 1, 80));
        Beast.damageInfo = new() { damageType = DamageType.Melee, hitDistance = 2, hitFov = 90 };
        Beast.stats.baseStats = Beast.stats.baseStats with { moveSpeed = 4 };
        // All three start on the same spot, in the narrow room between Ann and the wall, whose
        // near side is at z = 2.
        var pack = Enumerable.Range(0, 3).Select(_ => EnterFox(new Vector3(0.1f, 0, 1.2f), Game.monsterLayer)).ToList();
        var daze = Make<StatusEffect>("Daze");
        daze.buff = new() { ailment = AilmentPresets.Stun, duration = new() { baseAmount = 60 } };
        GameInstance.AddStatusEffects([daze]);
        foreach (var fox in pack)
        {
            fox.SetAttackTarget(Ann);
            // Stunned for longer than the test runs, they can't step aside by themselves and have
            // to be pushed apart.
            if (isDazed)
                fox.ApplyBuff(daze.DataId, BuffType.StatusEffect, 1, Ann.GetInfo(), null);
        }
        Step(80);
        Assert.All(pack, fox => Assert.InRange(fox.EntityTransform.Position.Z, -3, 2));
        // They must stay around Ann: not on top of her, and not pushed far out of their reach of
        // 2.
        Assert.All(pack, fox => Assert.InRange(Vector3.Distance(fox.EntityTransform.Position, Ann.EntityTransform.Position), 0.7f, 2.3f));
        Assert.All(pack, fox =>
            Assert.All(pack, other => Assert.True(fox == other || Vector3.Distance(fox.EntityTransform.Position, other.EntityTransform.Position) > 0.5f)));
    }

    /// <summary>The others look on.</summary>
    [Theory]
    [InlineData(2, 2)]
    [InlineData(9, 3)]
    public void NoMoreThanThreeComeByThemselvesForOnePerson(int level, int hunters)
    {
        BaseGameNetworkManager.CurrentMapInfo = new MapInfo { Name = "Wood" };
        // Nobody strikes a blow here, so the foxes come of their own accord. A person of level 2
        // draws two of the five, one of level 9 draws three.
        Beast.SetCharacteristic(MonsterCharacteristic.Aggressive);
        (Beast.visualRange, Ann.Level, Ann.GameObject.Layer) = (9, level, Game.playerLayer);
        Wolf.EntityTransform.Position = new Vector3(50, 0, 0);
        var pack = Enumerable.Range(0, 5).Select(i => EnterFox(new Vector3(i - 2, 0, 4), Game.monsterLayer)).ToList();
        var most = 0; // one may give up, and another comes
        for (var i = 0; i < 200; i++)
        {
            Step();
            most = Math.Max(most, pack.Count(fox => fox.GetTargetEntity() == Ann));
        }
        Assert.Equal(hunters, most);
    }

    [Theory]
    [InlineData(1.5f, true)]
    [InlineData(6, false)]
    public void WhoCantWalkStillStrikesWhoIsInReach(float place, bool isHit)
    {
        var ground = new GameObject("Ground").Add<BoxCollider>();
        (ground.Centre, ground.Size) = (new Vector3(0, -0.5f, 0), new Vector3(80, 1, 80));
        Beast.damageInfo = new() { damageType = DamageType.Melee, hitDistance = 2, hitFov = 90 };
        Beast.damageAmount = new() { amount = new() { baseAmount = new(10, 10) } };
        Beast.stats.baseStats = Beast.stats.baseStats with { moveSpeed = 4 };
        var snare = Make<StatusEffect>("Snare");
        snare.buff = new() { disallowMove = true, duration = new() { baseAmount = 60 } };
        GameInstance.AddStatusEffects([snare]);
        var fox = EnterFox(new Vector3(0, 0, place));
        var start = fox.EntityTransform.Position;
        fox.ApplyBuff(snare.DataId, BuffType.StatusEffect, 1, Ann.GetInfo(), null);
        // Set by hand, so the test is about reach and not about noticing. From 1.5 the weapon with
        // its reach of 2 can strike, from 6 it can't.
        fox.SetAttackTarget(Ann);
        Step(100);
        Assert.Equal(isHit, Ann.CurrentHp < 1000);
        // Proves that the snare held and the hit wasn't won by walking.
        Assert.InRange(Vector3.Distance(start, fox.EntityTransform.Position), 0, 0.3f);
    }

    [Fact]
    public void ItLeavesWhereverPeopleAreBusy()
    {
        var ground = new GameObject("Ground").Add<BoxCollider>();
        (ground.Centre, ground.Size) = (new Vector3(0, -0.5f, 0), new Vector3(80, 1, 80));
        Beast.stats.baseStats = Beast.stats.baseStats with { moveSpeed = 4 };
        Beast.wanderMoveSpeed = 4;
        var fox = EnterFox();
        var activity = fox.Get<MonsterActivityComponent>()!;
        (activity.randomWanderDelayMin, activity.randomWanderDelayMax, activity.randomWanderDistance) = (60, 60, 0.1f);
        // The tiny wander distance keeps the fox in place until somebody is put right where it
        // stands.
        Step(40);
        var dancer = new GameObject("Dancer");
        dancer.Transform.Position = fox.EntityTransform.Position;
        dancer.Add<ModelView>().Model = new Model();
        dancer.Add<DailyLife>().tasks = [new() { does = new Deed { clip = new AnimationClip { length = 1 } } }];
        // The flag belongs to the whole program, so it is taken back after the one step that needs
        // it.
        MainLoop.HasWindow = true;
        Step();
        MainLoop.HasWindow = false;
        (activity.randomWanderDistance, activity.maxDistanceFromSpawnPoint, activity.distanceToPeople) = (12, 0, 5);
        // The wander delay is still 60 seconds, so it has to be the dancer's nearness that sends
        // the fox away.
        for (var i = 0; i < 400 && !IsAway(); i++)
            Step();
        Assert.True(IsAway());

        bool IsAway() => Vector3.Distance(fox.EntityTransform.Position, dancer.Transform.Position) > 4.5f;
    }

    [Fact]
    public void AnotherTakesThePlaceOfTheDead()
    {
        var place = new GameObject("Place");
        place.Transform.Position = new Vector3(30, 0, 0);
        var spawn = new MonsterSpawnPoint
        {
            spawnPoints = [place.Transform],
            monsterSpawns = [new() { MonsterPrefabName = "Rat", MaxSpawnCount = 1, DelaySpawn = 10, level = 4 }],
        };
        // The prefab has to be loaded before the spawn point begins to ask for it.
        Finish(GameInstance.AddMonster("Rat"));
        spawn.Begin();
        Play(10);
        var first = Assert.Single(Rats());
        Assert.Equal((4, 50, 30), (first.Level, first.CurrentHp, first.SpawnPosition.X));
        // More than its 50 health, so it dies at once.
        Hit(Ann, first, 100);
        // With a delay of 10 seconds the place must still be empty after 8 and filled again after
        // 12.
        Play(8);
        Assert.Empty(Rats());
        Play(4);
        Assert.NotSame(first, Assert.Single(Rats()));

        // Counts twenty steps as a second. The spawn point isn't updated by the world here, so it
        // gets its call before each step.
        void Play(int seconds)
        {
            for (var i = 0; i < seconds * 20; i++)
            {
                spawn.Update();
                Step();
            }
        }

        static MonsterCharacterEntity[] Rats() => [.. Scenes.FindAll<MonsterCharacterEntity>().Where(monster => monster.Name == "Rat")];
    }

    [Theory]
    [InlineData(true, 40)]
    [InlineData(false, 0)]
    public void OnlyAServerMovesABoss(bool isServer, float x)
    {
        if (!isServer)
            Manager.StopHost();
        var body = new GameObject("Boss");
        // Stays inactive until both components have their data, so they don't start without it.
        body.SetActive(false);
        body.Add<MonsterCharacterEntity>().characterDatabase = Beast;
        body.Add<BossSpawnController>().spawnPoints = [new GameObject("Lair") { Transform = { Position = new Vector3(40, 0, 0) } }.Transform];
        body.SetActive(true);
        Step(2);
        Assert.Equal(x, body.Transform.Position.X);
    }

    [Fact]
    public void WhoeverIsAwaitedOnOneMapStaysAwayFromTheNext()
    {
        var spawn = new MonsterSpawnPoint
        {
            spawnPoints = [.. Enumerable.Range(0, 30).Select(_ => new GameObject("Place").Transform)],
            monsterSpawns = [new() { MonsterPrefabName = "Rat", MaxSpawnCount = 30, DelaySpawn = 3 }],
        };
        Finish(GameInstance.AddMonster("Rat"));
        spawn.Begin();
        // Some may have come at once; the limit below allows for them.
        var already = Scenes.FindAll<MonsterCharacterEntity>().Count();
        // Changes the map while the spawns with their delay of 3 seconds are still pending. None
        // of them may turn up on the new one.
        Manager.ServerSceneChange("Village");
        Step(100);
        Assert.InRange(Scenes.FindAll<MonsterCharacterEntity>().Count(), 0, already);
    }

    [Fact]
    public void EverybodyIsPaidForWhatTheyDid()
    {
        // So high that nobody gains a level, which keeps the experience easy to compare.
        Game.ExpTree = [10000, 10000];
        // Equal bounds take chance out of the reward.
        Beast.randomExp = new() { baseAmount = new() { min = 100, max = 100 } };
        Beast.randomGold = new() { baseAmount = new() { min = 40, max = 40 } };
        Beast.itemDropManager.randomItems = [new() { item = Fist, dropRate = 1, minAmount = 1, maxAmount = 1 }];
        var bob = EnterPlayer("Bob");
        Step(2);
        Hit(bob, Wolf, 250);
        // Far more than the wolf has left. What counts is the 750 that Bob's 250 left over, so Ann
        // gets three quarters of 100 experience and 40 gold and Bob one quarter.
        Hit(Ann, Wolf, 2000);
        Assert.Equal((75, 30), (Ann.Exp, Ann.Gold));
        Assert.Equal((25, 10), (bob.Exp, bob.Gold));
    }

    /// <summary>
    /// The fox acts by itself and has had two steps when it is returned. Tests about packs or
    /// bystanders pass the monster layer; otherwise it stays on layer 0.
    /// </summary>
    private MonsterCharacterEntity EnterFox(Vector3 place = default, int layer = 0)
    {
        var fox = Enter<MonsterCharacterEntity>("Fox", place, fox => fox.characterDatabase = Beast, actsByItself: true);
        fox.GameObject.Layer = layer;
        Step(2);
        return fox;
    }
}
