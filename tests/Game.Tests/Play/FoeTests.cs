/*
 * Plays short fights and checks what a player can rely on: when a shield stops blows, when a foe
 * is open, which skills are lit and whom keys and arrows choose. Tests that begin with MeetGuard
 * get a foe who already has the hero as his target. They then press keys, use skills or apply
 * buffs and let Step move the time on, by a twentieth of a second if nothing else is said. Where a
 * foe must do nothing of his own accord, his MonsterActivityComponent is switched off; where a
 * fight must last, lives are refilled in the loop.
 */
using Engine.Devices;
using Engine.Space;
using Engine.Widgets;

namespace Play;

/// <summary>What the land's foes ask for, beyond striking them.</summary>
public sealed class FoeTests : PlayTest
{
    [Theory]
    [InlineData("OffBalance")]
    [InlineData("Stun")]
    public void AGuardsShieldIsDownWhileHeIsDazed(string effect)
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        // One who already stands in the land, not one put there for the test; First throws if none
        // has spawned.
        var guard = Scenes.FindAll<BaseMonsterCharacterEntity>().First(monster => monster.GameObject.Name == "CampGuard" && monster.Identity.IsSpawned);
        var rule = (CommonGameplayRule)GameInstance.Singleton.GameplayRule;
        Assert.InRange(rule.GetBlockChance(Hero, guard), 0, 0.05f); // nobody stops a blow without showing it first
        // The shield has to be up first, or the last check would pass for a guard who never raised
        // it.
        guard.ApplyBuff(BaseGameData.MakeDataId("ShieldUp"), BuffType.StatusEffect, 1, guard.GetInfo(), null);
        guard.ForceMakeCaches();
        Assert.InRange(rule.GetBlockChance(Hero, guard), 0.9f, 1);
        guard.ApplyBuff(BaseGameData.MakeDataId(effect), BuffType.StatusEffect, 1, Hero.GetInfo(), null);
        guard.ForceMakeCaches(); // far away nobody looks at him
        Assert.InRange(rule.GetBlockChance(Hero, guard), 0, 0.05f);
    }

    [Fact]
    public void AGuardStrikesOnTheRunWhoeverRunsFromHim()
    {
        var foe = MeetGuard("Hunter", isWide: true);
        Keyboard.Set(Key.S, true);
        var (ran, chased) = (0f, 0f);
        for (var i = 0; i < 160; i++)
        {
            (Hero.CurrentHp, foe.CurrentHp) = (Hero.MaxHp, foe.MaxHp);
            // Down in even rounds, up in odd ones: 80 fresh presses in eight seconds, not one long
            // one.
            Keyboard.Set(Key.V, i % 2 == 0);
            var (place, foesPlace) = (Hero.EntityTransform.Position, foe.EntityTransform.Position);
            Hero.HuntersTurn.TakeHeavyBlow(foe.ObjectId); // he would stand dazed after one that misses
            Step();
            ran += Vector3.Distance(place, Hero.EntityTransform.Position);
            // Only the way he makes during an attack counts. If he stopped for each blow, the sum
            // would stay near 0 and miss the lower bound of 1.
            chased += foe.IsAttacking ? Vector3.Distance(foesPlace, foe.EntityTransform.Position) : 0;
        }
        Keyboard.Set(Key.V, false);
        Keyboard.Set(Key.S, false);
        Assert.InRange(ran, 10, 30);
        Assert.InRange(chased, 1, 20);
    }

    [Fact]
    public void OfTwoGuardsBothStrikeFromTwoSides()
    {
        var first = MeetGuard("Guardian", isWide: true);
        var second = Release("CampGuard", first.EntityTransform.Position + Hero.EntityTransform.Right);
        var (blows, seconds, apart) = (new int[2], 60, 0f);
        // Index gives each guard his own place in blows, and both a common blow and a skill count
        // there.
        foreach (var (i, guard) in new[] { first, second }.Index())
        {
            guard.onAttackRoutine += (_, _, _, _, _, _, _) => blows[i]++;
            guard.onUseSkillRoutine += (_, _, _, _, _, _, _, _, _) => blows[i]++;
        }
        for (var frame = 0; frame < seconds * 20; frame++, Step())
        {
            Hero.CurrentHp = Hero.MaxHp;
            // Each of the 1200 frames adds its share, so this ends as the mean angle between the
            // two as seen from the hero. 180 would be one before and one behind him.
            apart += Angles.Between(Angles.LookRotation(Way(first)), Angles.LookRotation(Way(second))) / (seconds * 20);
        }
        // In 60 seconds that is 10 to 30 blows for each, so neither just watches and neither
        // strikes without a pause.
        Assert.All(blows, count => Assert.InRange(count, seconds / 6, seconds / 2));
        Assert.InRange(apart, 60, 130);

        static Vector3 Way(BaseGameEntity foe) => MapPlane.Along(foe.EntityTransform.Position - Hero.EntityTransform.Position);
    }

    /// <summary>One is enough for a beginner. The other doesn't look on from his shoulder, nor until his friend is dead.</summary>
    [Fact]
    public void WhoIsNotNeededInAFightKeepsItsDistance()
    {
        var first = MeetGuard("Guardian", isWide: true);
        // Much nearer than the 5 metres asked for below, so he has to walk away to pass.
        var second = Put("CampGuard", Hero.EntityTransform.Position + Hero.EntityTransform.Right * 1.5f);
        second.SetSpawnPosition(second.EntityTransform.Position);
        for (var i = 0; i < 120; i++)
        {
            Hero.CurrentHp = Hero.MaxHp;
            Step();
        }
        Assert.Equal((Hero, null), (first.GetTargetEntity(), second.GetTargetEntity()));
        var way = MapPlane.Along(Hero.EntityTransform.Position - second.EntityTransform.Position);
        Assert.InRange(way.Length(), 5, 12);
        // Both are directions of length 1, so 0.5 means that he looks at the hero to within 60
        // degrees.
        Assert.True(Vector3.Dot(way.Normalized(), second.EntityTransform.Forward) > 0.5f);
        // A third of his life left is what should bring the friend in. The hero's life is refilled
        // while waiting, so that the fight isn't over before that.
        first.CurrentHp = first.MaxHp / 3;
        StepUntil(
            () =>
            {
                Hero.CurrentHp = Hero.MaxHp;
                return second.GetTargetEntity() == Hero;
            },
            "he lets him die",
            6);
    }

    /// <summary>With a pickaxe the key is for the rock, also if a deer grazes nearer or a wolf lies farther on.</summary>
    [Theory]
    [InlineData("Deer", 4)]
    [InlineData("Wolf", 12)]
    public void WhoHasAPickaxeInHandStrikesTheRockAndNoBeastThatLeavesHimAlone(string kind, float distance)
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        TakeControls();
        EndBeasts();
        // A vein may not be there yet when the map begins, so it is waited for. What counts as one
        // is decided by the pickaxe's weapon type, not by a name.
        StepUntil(() => Scenes.FindAll<HarvestableEntity>().Any(IsVein), "no iron comes", 30);
        var vein = Scenes.FindAll<HarvestableEntity>().First(IsVein);
        Hero.SelectableWeaponSets = [new EquipWeapons { rightHand = CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("StonePickaxe")]) }];
        // A place that can be stood on, at most 2 metres from a point 3 metres beside the vein.
        Assert.True(Engine.Space.Navigation.NearestPoint(vein.EntityTransform.Position + new Vector3(3, 0, 0), 2, out var place));
        // The direction leads from the vein to him, so he turns his back on the rock, and the view
        // follows. The beast is then put right before him, which makes it the tempting choice.
        Hero.Teleport(place, Angles.LookRotation(MapPlane.Along(place - vein.EntityTransform.Position)), false);
        Step(10);
        Scenes.FindFirst<FollowCameraControls>()!.yRotation = Hero.EntityTransform.Euler.Y;
        var beast = Put(kind, place + Hero.EntityTransform.Forward * distance);
        beast.Level = 1;
        beast.InitStats();
        // It has to stay where it was put and not begin a fight, since a beast that attacks would
        // be another case.
        beast.Get<MonsterActivityComponent>()?.Enabled = false;
        Step(20);
        Keyboard.Set(Key.V, true);
        StepUntil(() => vein.CurrentHp < vein.MaxHp, "he strikes no rock", 8);
        Keyboard.Set(Key.V, false);
        // The rock has lost life by now; the beast must not have been struck on the way there.
        Assert.Equal(beast.MaxHp, beast.CurrentHp);

        static bool IsVein(HarvestableEntity work) => Tools.IsFor(work, ((WeaponItem)GameInstance.Items[BaseGameData.MakeDataId("StonePickaxe")]).WeaponType);
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(false, false)]
    public void WhoFightsHimWithAPickaxeGetsTheSwordThatIsReadyOrIsToldOnceOfThatInHisBag(bool isByKey, bool isReady)
    {
        var foe = MeetGuard("Guardian");
        // The sword has to be taken out before the sets are replaced in the next line, or it would
        // be lost to the test.
        var (sword, pickaxe, axe) = (Hero.EquipWeapons, Hold("StonePickaxe"), Hold("StoneAxe"));
        // The pickaxe comes first and so is in hand. The second set holds the sword if it is to be
        // ready; otherwise it holds an axe, and the sword goes into the bag.
        Hero.SelectableWeaponSets = [pickaxe, isReady ? sword : axe];
        if (!isReady)
            Hero.NonEquipItems = [.. Hero.NonEquipItems, sword.rightHand];
        var told = new List<string>();
        // The event is static and would keep the listener beyond this test, so a named function is
        // used that can be taken off again below.
        ClientGenericActions.onClientReceiveFormattedGameMessage += Hear;
        // The other way into a fight: the foe is chosen as by a click, and the key stays up.
        if (!isByKey)
            ((PlayerCharacterController)BasePlayerCharacterController.Singleton!).SetTarget(foe);
        Keyboard.Set(Key.V, isByKey);
        for (var i = 0; i < 100; i++)
        {
            (Hero.CurrentHp, foe.CurrentHp) = (Hero.MaxHp, foe.MaxHp);
            Step();
        }
        Keyboard.Set(Key.V, false);
        ClientGenericActions.onClientReceiveFormattedGameMessage -= Hear;
        // All words heard in five seconds are in the list, so a message that came twice would fail
        // here as well.
        Assert.Equal(isReady ? [] : ["Equip this first: Old sword"], told);
        Assert.Equal(isReady ? "Old sword" : "Stone pickaxe", Hero.EquipWeapons.rightHand.GetItem()!.Title);

        void Hear(UIFormatKeys format, string[] words) => told.AddRange(words);
        static EquipWeapons Hold(string tool) => new() { rightHand = CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(tool)]) };
    }

    /// <summary>He has no hand free for letting go first.</summary>
    [Fact]
    public void AnArcherWhoHoldsTheAttackGetsAwayAllTheSameAndShootsOnWhenHeStops()
    {
        var foe = MeetGuard("Hunter", isWide: true);
        foe.Get<MonsterActivityComponent>()!.Enabled = false; // a charge would take him past the archer
        // Mirrors the hero at the foe: with himself at 0 and the foe at 3 he lands at 6. The rest
        // of the lane is then free for backing off.
        Hero.Teleport(2 * foe.EntityTransform.Position - Hero.EntityTransform.Position, Quaternion.Identity, false); // with the lane behind him
        var arrows = 0;
        Hero.onAttackRoutine += (_, _, _, _, _, _, _) => arrows++;
        Keyboard.Set(Key.V, true);
        Step(30);
        Assert.NotEqual(0, arrows);
        var way = foe.EntityTransform.Position - Hero.EntityTransform.Position;
        // The view looks at the foe, so that S leads straight away from him. The attack key stays
        // down all the time.
        Scenes.FindFirst<FollowCameraControls>()!.yRotation = float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));
        Keyboard.Set(Key.S, true);
        Step(20); // the last one may be on the string
        // Counted from here, after a second in which an arrow already begun may still leave.
        var (place, before) = (Hero.EntityTransform.Position, arrows);
        Step(20);
        Assert.Equal(before, arrows);
        // Twenty steps are one second, so the way has to equal his speed to within a tenth:
        // holding the attack must not slow him.
        Assert.InRange(Vector3.Distance(place, Hero.EntityTransform.Position), 0.9f * Hero.CachedData.MoveSpeed, 1.1f * Hero.CachedData.MoveSpeed);
        Keyboard.Set(Key.S, false);
        // S is up and V is still held; without a new press he has to turn to his foe again and
        // shoot.
        StepUntil(
            () =>
            {
                (Hero.CurrentHp, foe.CurrentHp) = (Hero.MaxHp, foe.MaxHp);
                return arrows > before;
            },
            "he has forgotten his foe",
            3);
        Keyboard.Set(Key.V, false);
    }

    /// <summary>
    /// The same shot standing and backing off: the first has to be fully drawn and without a
    /// remark, the second the opposite in both.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoBacksOffDoesntDrawHisBowAllTheWay(bool backsOff)
    {
        var foe = MeetGuard("Hunter", 9);
        foe.Get<MonsterActivityComponent>()!.Enabled = false;
        var way = foe.EntityTransform.Position - Hero.EntityTransform.Position;
        // With the view towards the foe, S is the way back.
        Scenes.FindFirst<FollowCameraControls>()!.yRotation = float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));
        Keyboard.Set(Key.S, backsOff);
        StepUntil(
            () =>
            {
                Keyboard.Set(Key.V, !Keyboard.IsHeld(Key.V)); // who only holds it just runs
                return foe.CurrentHp < foe.MaxHp;
            },
            "he doesn't shoot",
            6);
        Assert.NotEqual(backsOff, Bowshot.IsFullyDrawn(Hero, foe));
        // The remark comes with the number, so looking for it earlier could miss it.
        StepUntil(() => Scenes.FindAll<UICombatText>().Any(), "there is no number");
        Assert.Equal(backsOff, Scenes.FindAll<Label>().Any(label => label.Text == "On the move: less damage"));
        Keyboard.Set(Key.S, false);
        Keyboard.Set(Key.V, false);
    }

    /// <summary>Or it would look as if he had aimed at somebody else.</summary>
    [Fact]
    public void WhoStandsInTheWayOfAnArrowIsNamedSo()
    {
        var near = MeetGuard("Hunter", 6);
        // Mirrors the hero at the nearer guard: that one stands at 6 metres, this one at 12 on the
        // same line, so an arrow for him meets the other first.
        var far = Put("CampGuard", 2 * near.EntityTransform.Position - Hero.EntityTransform.Position);
        foreach (var guard in new[] { near, far })
            guard.Get<MonsterActivityComponent>()!.Enabled = false;
        ((PlayerCharacterController)BasePlayerCharacterController.Singleton!).SetTarget(far);
        StepUntil(() => near.CurrentHp < near.MaxHp, "it flies past", 6);
        StepUntil(() => Scenes.FindAll<UICombatText>().Any(), "there is no number");
        // Two things are asked: the hit is named as a stray one, and the hero's choice stays with
        // the guard he aimed at.
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text == "Stray arrow");
        Assert.Same(far, BasePlayerCharacterController.Singleton!.SelectedGameEntity);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AStepAsideIsEnoughForAPlainBlow(bool stepsAside)
    {
        var foe = MeetGuard("Guardian");
        var rule = (CommonGameplayRule)GameInstance.Singleton.GameplayRule;
        // Counts of rounds, not of blows: life is refilled at the end of a round, and each round
        // adds at most one to each of them.
        var (hurt, covered, exposed) = (0, 0, 0);
        for (var blow = 0; blow < 6; blow++)
        {
            Await(() => foe.IsAttacking);
            if (stepsAside)
            {
                Step(6); // to see it coming
                // Has length 1, so its cross product with the upward direction is a sideways one
                // of length 1, and the step is 2.5 metres long.
                var way = MapPlane.Along(Hero.EntityTransform.Position - foe.EntityTransform.Position).Normalized();
                Hero.PointClickMovement(Hero.EntityTransform.Position + Vector3.Cross(way, Vector3.UnitY) * 2.5f);
            }
            Await(() => !foe.IsAttacking);
            hurt += Hero.CurrentHp < Hero.MaxHp ? 1 : 0;
            // A moment after the blow he is either behind his shield again or open, and that is
            // what the next two lines tell apart.
            Step(8);
            covered += rule.GetBlockChance(Hero, foe) > 0.9f ? 1 : 0;
            exposed += foe.IsOpen ? 1 : 0;
            Hero.CurrentHp = Hero.MaxHp;
        }
        // Who steps aside is hit at most once in six blows and finds him open at least three
        // times. Who stands still is hit at least twice, meets the shield at least five times and
        // finds no opening.
        Assert.InRange(hurt, stepsAside ? 0 : 2, stepsAside ? 1 : 6);
        Assert.InRange(covered, stepsAside ? 0 : 5, stepsAside ? 1 : 6);
        Assert.InRange(exposed, stepsAside ? 3 : 0, stepsAside ? 6 : 0);

        // The turn for a heavy blow is taken at each look, not once, so that what he begins
        // meanwhile is a plain one.
        void Await(Func<bool> isSo) => StepUntil(() =>
        {
            Hero.HuntersTurn.TakeHeavyBlow(foe.ObjectId);
            return isSo();
        }, "he doesn't strike");
    }

    /// <summary>
    /// The same step aside as against a guard, for foes without his shield. Lives are refilled in
    /// Await, since here nobody counts who was hurt.
    /// </summary>
    [Theory]
    [InlineData("Wolf")]
    [InlineData("Bear")]
    [InlineData("Otto")]
    public void WhoeverStepsAroundAPlainBlowFindsItsUserOpen(string kind)
    {
        var foe = MeetGuard("Guardian", 2, kind, isWide: true);
        var (blows, openings) = (0, 0);
        for (; blows < 8; blows++)
        {
            Await(() => foe.IsAttacking);
            Step(5); // to see it coming
            var way = MapPlane.Along(Hero.EntityTransform.Position - foe.EntityTransform.Position).Normalized();
            Hero.PointClickMovement(Hero.EntityTransform.Position + Vector3.Cross(way, Vector3.UnitY) * 2.5f);
            Await(() => !foe.IsAttacking);
            Step(8);
            openings += foe.IsOpen ? 1 : 0;
        }
        // At least every second step has to pay; not all do, as some blows still reach the hero or
        // end otherwise.
        Assert.InRange(openings, 4, 8);

        void Await(Func<bool> isSo) => StepUntil(() =>
        {
            Hero.HuntersTurn.TakeHeavyBlow(foe.ObjectId);
            (Hero.CurrentHp, foe.CurrentHp) = (Hero.MaxHp, foe.MaxHp);
            return isSo();
        }, "it doesn't strike");
    }

    /// <summary>Or there would be nothing to see and to answer but marks. Whoever stuns a foe for nothing has the next mark at once.</summary>
    [Theory]
    [InlineData("Wolf", false)]
    [InlineData("Bear", false)]
    [InlineData("CampGuard", false)]
    [InlineData("Wolf", true)]
    public void BeforeEachMarkComesACommonBlow(string kind, bool isStunned)
    {
        var foe = MeetGuard("Guardian", 2, kind, isWide: true);
        // In the order of the blows: false for a common one, true for a heavy one.
        var blows = new List<bool>();
        foe.onAttackRoutine += (_, _, _, _, _, _, _) => blows.Add(false);
        foe.onUseSkillRoutine += (_, _, _, _, _, _, _, _, _) => blows.Add(true);
        var stunnedAfter = 0;
        StepUntil(() =>
        {
            (Hero.CurrentHp, foe.CurrentHp) = (Hero.MaxHp, foe.MaxHp);
            // The last blow was heavy, no stun has been given since, and its movement is over, so
            // this stun stops nothing. With stunnedAfter at the present count, the next one waits
            // for another heavy blow.
            if (isStunned && blows is [.., true] && blows.Count > stunnedAfter && !foe.IsPlayingActionAnimation())
            {
                foe.ApplyBuff(BaseGameData.MakeDataId("Stun"), BuffType.StatusEffect, 1, Hero.GetInfo(), null);
                stunnedAfter = blows.Count;
            }
            return blows.Count(isHeavy => isHeavy) > 3;
        }, "it doesn't strike", 60);
        Assert.False(blows[0]);
        // Pairs each blow with the one after it. False, true, false, true gives no pair of two
        // heavy ones; true, true gives one, which is expected with the useless stuns and forbidden
        // without them.
        Assert.Equal(isStunned, blows.Zip(blows.Skip(1)).Any(pair => pair is (true, true)));
    }

    /// <summary>He reads first what has happened to him. An ember is worth nothing if the fight begins anew.</summary>
    [Theory]
    [InlineData("CampGuard", 8, true)]
    [InlineData("Wolf", 8, true)]
    [InlineData("CampGuard", 22, false)]
    public void WhoeverRisesInTimeFindsHisFoeAsWoundedAsHeWas(string kind, int seconds, bool isInTime)
    {
        var foe = MeetGuard("Guardian", name: kind);
        // The ember is the only thing in the bag, so it is number 0 when it is used below.
        Hero.NonEquipItems = [CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("LastEmber")])];
        Step(10);
        // A third is left, so that more than half later on can only mean that he has recovered.
        foe.CurrentHp = foe.MaxHp / 3;
        Hero.CurrentHp = 0;
        Hero.Killed(foe.GetInfo());
        // The hero lies there for 8 or 22 seconds. By the second time the foe has to be well
        // again, by the first he must not be.
        Step(seconds * 20);
        Assert.Equal(!isInTime, foe.CurrentHp > foe.MaxHp / 2);
        Hero.CallServerUseItem(0);
        Step(5);
        // The ember wakes the hero in both cases; the fight goes on only if he was quick enough.
        Assert.Equal((false, isInTime), (Hero.IsDead(), foe.GetTargetEntity() == Hero && foe.CurrentHp < foe.MaxHp / 2));
    }

    /// <summary>Wherever he has gone. Or nobody would trust the ring.</summary>
    [Theory]
    [InlineData("FellingSpear", 1)]
    [InlineData("FellingSpear", -1)]
    [InlineData("ReapingSpear", 1)]
    [InlineData("ReapingSpear", -1)]
    public void WhoeverGetsOutOfAGuardsMarkFindsHimOpen(string blow, int away)
    {
        var foe = MeetGuard("Guardian", 1.8f, isWide: true);
        var way = MapPlane.Along(Hero.EntityTransform.Position - foe.EntityTransform.Position).Normalized();
        // He has to face the hero before he aims. MonsterActivityComponent stays on here, so the
        // blow runs in the midst of his usual doings.
        foe.Teleport(foe.EntityTransform.Position, Angles.LookRotation(way), false);
        var heavy = (HeavyBlow)GameInstance.FindSkill(blow)!;
        foe.UseSkill(heavy.DataId, false, Hero.ObjectId, heavy.Aim(foe, Hero.EntityTransform.Position));
        Step(8);
        // The mark is laid before he moves. From 1.8 metres he gets to 4.8 one way; the other way
        // leads past the guard to 2.7 metres behind him.
        Hero.Teleport(Hero.EntityTransform.Position + way * (away > 0 ? 3 : -4.5f), Hero.EntityTransform.Rotation, false);
        // No Intent means that the blow is over; whether it struck can be seen only then.
        StepUntil(() => foe.Intent is null, "he never strikes", 2);
        Step(4);
        // A full life alone would not do: the guard also has to be open.
        Assert.Equal((Hero.MaxHp, true), (Hero.CurrentHp, foe.IsOpen));
    }

    /// <summary>Its mark ends there, too.</summary>
    [Theory]
    [InlineData(0, false, true)]
    [InlineData(1.5f, false, false)]
    [InlineData(0, true, false)]
    public void AnAimedShotHitsWhoeverNeitherStepsAsideNorStandsBehindSomething(float aside, bool isSheltered, bool isHit)
    {
        var archer = MeetGuard("Guardian", 9, "CampArcher", isWide: true);
        archer.Get<MonsterActivityComponent>()!.Enabled = false;
        var shot = (HeavyBlow)GameInstance.FindSkill("DrawnShot")!;
        if (isSheltered)
        {
            // A pole on the layer of buildings, a metre before the hero, between him and the
            // archer.
            var trunk = new GameObject("Trunk") { Layer = GameInstance.Singleton.buildingLayer };
            trunk.Transform.Position = Hero.EntityTransform.Position + Hero.EntityTransform.Forward;
            trunk.Add<BoxCollider>().Size = new(0.6f, 6, 0.6f);
            Step();
        }
        archer.UseSkill(shot.DataId, false, Hero.ObjectId, shot.Aim(archer, Hero.EntityTransform.Position));
        Step(8);
        // Asked before the hero moves, so that it depends on the trunk alone: with it, the mark no
        // longer reaches him, without it, he is still aimed at.
        Assert.Equal(!isSheltered, HeavyBlow.IsAimedAt(Hero.EntityTransform.Position, archer));
        Hero.Teleport(Hero.EntityTransform.Position + Hero.EntityTransform.Right * aside, Hero.EntityTransform.Rotation, false);
        StepUntil(() => archer.Intent is null, "he never shoots", 2);
        Step(4);
        // The two go together: a shot that hits leaves the archer covered, one that misses leaves
        // him open.
        Assert.Equal((isHit, !isHit), (Hero.CurrentHp < Hero.MaxHp, archer.IsOpen));
    }

    /// <summary>From however far away it comes: what costs much has been marked on the ground long enough to get out.</summary>
    [Theory]
    [InlineData(6)]
    [InlineData(13)]
    [InlineData(18)]
    public void NoArrowCostsMuchWithoutAMark(float distance)
    {
        var archer = MeetGuard("Hunter", distance, "CampArcher");
        archer.Level = Hero.Level + 1;
        archer.InitStats();
        var controller = (PlayerCharacterController)BasePlayerCharacterController.Singleton!;
        // The beginning and the end of the last mark that reached the hero, kept in game time, so
        // that a hard hit can be held against it.
        var (hard, markedFrom, markedUntil) = (0, 0.0, 0.0);
        // 900 frames of 1/30 s are half a minute.
        for (var frame = 0; frame < 900; frame++)
        {
            Hero.CurrentHp = Hero.MaxHp;
            Step(1, 1 / 30.0);
            // More than 12 % of his life in one frame counts as much. This comes before the times
            // are updated, so the hit is compared with the mark as it was up to the frame before.
            if (Hero.CurrentHp < Hero.MaxHp * 0.88f)
            {
                hard++;
                Assert.InRange(markedUntil - markedFrom, 0.7, 3);
                Assert.InRange(Time.Now - markedUntil, 0, 0.3);
            }
            // Nobody aims at where he stands, so both times stay as they are.
            if (controller.FindStriker(Hero.EntityTransform.Position) is null)
                continue;
            // A gap of up to 0.1 s belongs to the same mark. With the last sight at 4.95 and now
            // 5.0 the beginning stays; with 4.5 it becomes 5.0. It needs the old markedUntil, so
            // it has to come before the next line.
            markedFrom = Time.Now - markedUntil > 0.1 ? Time.Now : markedFrom;
            markedUntil = Time.Now;
        }
        // Without hard hits the checks in the loop would have tested nothing, hence the lower
        // bound of 2.
        Assert.InRange(hard, 2, 20);
    }

    /// <summary>He springs back, turns and aims. Until he does so again, whoever is at him has nothing to fear.</summary>
    [Fact]
    public void AtArmsLengthAnArcherHasOneAimedShot()
    {
        var archer = MeetGuard("Guardian", 1.6f, "CampArcher", isWide: true);
        var shots = new List<string>();
        archer.onAttackRoutine += (_, _, _, _, _, _, _) => shots.Add("Arrow");
        archer.onUseSkillRoutine += (skill, _, _, _, _, _, _, _, _) => shots.Add(skill.Id);
        Hero.HuntersTurn.NoteBeginning(); // with an arrow on his way
        var farthest = 0f;
        // 80 steps, four seconds: room for one shot and for a second that must not come.
        for (var frame = 0; frame < 80; frame++, Step())
        {
            farthest = MathF.Max(farthest, Vector3.Distance(archer.EntityTransform.Position, Hero.EntityTransform.Position));
            var way = archer.EntityTransform.Position - Hero.EntityTransform.Position;
            // He waits for half a second so that the archer can spring back, then gains 0.3 metres
            // a step, 6 metres a second, until he is within 1.6 again.
            if (frame > 10 && way.Length() > 1.6f) // he runs after him
                Hero.Teleport(Hero.EntityTransform.Position + way.Normalized() * 0.3f, Angles.LookRotation(way), false);
        }
        // Measured before the hero catches up, so it shows the archer's leap and not the hero's
        // pace.
        Assert.InRange(farthest, 3, 5.5f);
        // Neither a second aimed shot nor a common arrow may be in the list.
        Assert.Equal(["DrawnShot"], shots);
    }

    /// <summary>Or he would run after those who shoot, and after wolves that run around him.</summary>
    [Theory]
    [InlineData("CampArcher")]
    [InlineData("Wolf", "Wolf")]
    public void WhoeverHoldsTheAttackIsNeverLongWithoutABlow(params string[] kinds)
    {
        List<BaseMonsterCharacterEntity> foes = [MeetGuard("Guardian", 3, kinds[0], isWide: true)];
        // The first kind was put by MeetGuard; further ones join two metres beside it.
        foreach (var kind in kinds.Skip(1))
            foes.Add(Release(kind, foes[0].EntityTransform.Position + Hero.EntityTransform.Right * 2));
        var (struckAt, longest) = (double.NaN, 0.0);
        // The right side is worked out first and so still sees the old struckAt. The first blow
        // has none (NaN) and counts as 0; blows at 1.0 and 2.2 make a gap of 1.2.
        Hero.onAttackRoutine += (_, _, _, _, _, _, _) => (longest, struckAt) = (Math.Max(longest, double.IsNaN(struckAt) ? 0 : Time.Now - struckAt), Time.Now);
        Keyboard.Set(Key.V, true);
        for (var frame = 0; frame < 500; frame++, Step())
        {
            foreach (var one in foes.Append<BaseCharacterEntity>(Hero))
                one.CurrentHp = one.MaxHp;
        }
        Keyboard.Set(Key.V, false);
        // A gap is known only from the second blow on, so the lower bound also fails a hero who
        // struck once or not at all.
        Assert.InRange(longest, 0.5, 1.7);
    }

    /// <summary>Sweep, which is for several, is lit for that, too.</summary>
    [Theory]
    [InlineData("Strike", false)]
    [InlineData("StunningBlow", false)]
    [InlineData("Sweep", true)]
    public void ASkillIntoARaisedShieldOpensItsBearer(string name, bool isLit)
    {
        var guard = MeetGuard("Guardian", 1.6f, isWide: true);
        guard.Get<MonsterActivityComponent>()!.Enabled = false;
        var skill = GameInstance.FindSkill(name)!;
        Hero.Level = 5;
        // The skill under test is the only one he has, so no other can be lit or used in its
        // place.
        Hero.Skills = [CharacterSkill.Create(skill, 1)];
        Step(5);
        // Against one guard whose shield is down it must be dark, or being lit later would say
        // nothing about the shield.
        Assert.False(BasePlayerCharacterController.Singleton!.IsDue(skill));
        // Chance may let a blow past the shield, and then it opens nobody; hence up to three
        // tries, ended by the first success.
        for (var tries = 0; tries < 3 && !guard.IsOpen; tries++)
        {
            guard.ApplyBuff(BaseGameData.MakeDataId("ShieldUp"), BuffType.StatusEffect, 1, guard.GetInfo(), null);
            Step();
            Assert.Equal(isLit, BasePlayerCharacterController.Singleton!.IsDue(skill));
            // Without its last use and with full stamina the skill can be used again at once;
            // otherwise UseSkill could refuse the second try.
            Hero.SkillUsages.Clear();
            Hero.CurrentStamina = Hero.MaxStamina;
            Assert.True(Hero.UseSkill(skill.DataId, false, guard.ObjectId, default));
            Step(16);
        }
        Assert.True(guard.IsOpen);
    }

    /// <summary>Whoever strikes after the first paw is hit by the other.</summary>
    [Fact]
    public void WhoeverAlwaysGetsAwayFindsAWoundedBearOpenOnlyAfterItsOtherPaw()
    {
        var bear = MeetGuard("Guardian", 2, "Bear", isWide: true);
        // The side changes sign after each leap, so the hero swings to and fro by 3.5 metres
        // instead of wandering off.
        var (side, last, wasOpen) = (Hero.EntityTransform.Right * 3.5f, "", false);
        List<string> openAfter = [];
        StepUntil(() =>
        {
            (Hero.CurrentHp, bear.CurrentHp) = (Hero.MaxHp, bear.MaxHp / 2);
            // He leaps as soon as a mark reaches him, and last keeps which blow he got away from.
            if (bear.Intent is HeavyBlow blow && HeavyBlow.IsAimedAt(Hero.EntityTransform.Position, bear))
            {
                last = blow.Id;
                Hero.Teleport(Hero.EntityTransform.Position + side, Hero.EntityTransform.Rotation, false);
                side = -side;
            }
            // Counts the moment in which the bear opens, not each step for which it stays so;
            // wasOpen holds the step before. An opening before the first mark is left out.
            if (bear.IsOpen && !wasOpen && last != "")
                openAfter.Add(last);
            wasOpen = bear.IsOpen;
            return openAfter.Count == 4;
        }, "it finds no end", 90);
        // Four openings, and the first paw may be behind none of them.
        Assert.All(openAfter, blow => Assert.Equal("OtherPaw", blow));
    }

    [Fact]
    public void OfArrowsInHasteAGuardStopsEverySecond()
    {
        var foe = MeetGuard("Hunter", 18);
        var rule = (CommonGameplayRule)GameInstance.Singleton.GameplayRule;
        // Keeps him from a heavy blow of his own, so that only arrows decide about his shield.
        Hero.HuntersTurn.TakeHeavyBlow(foe.ObjectId);
        Step(10);
        Assert.InRange(rule.GetBlockChance(Hero, foe), 0, 0.05f);
        var isStopped = true;
        foe.onReceivedDamage += (_, _, _, kind, _, _, _, _, _, _) => isStopped = kind == CombatAmountType.BlockedDamage;
        // The flag starts as true, so at least one arrow is dealt; it goes on until one gets
        // through.
        while (isStopped) // one in twenty is
            foe.ApplyDamage(HitBoxPosition.Body, Hero.EntityTransform.Position, Hero.GetInfo(), Hero.CachedData.RightHandDamages, Hero.EquipWeapons.rightHand, null, 0, 0);
        Step(12);
        // 12 steps after that arrow the shield must be up, and 14 steps later, 26 in all, down
        // again. So arrows in quick succession meet it, then find a gap.
        Assert.InRange(rule.GetBlockChance(Hero, foe), 0.9f, 1);
        Step(14);
        Assert.InRange(rule.GetBlockChance(Hero, foe), 0, 0.05f);
    }

    [Theory]
    [InlineData("Strike", true)]
    [InlineData("ArrowRain", false)]
    [InlineData(null, false)]
    public void OnlyASkillThatIsAimedBreaksARaisedShield(string? skillId, bool isBroken)
    {
        var foe = MeetGuard("Guardian");
        foe.ApplyBuff(BaseGameData.MakeDataId("ShieldUp"), BuffType.StatusEffect, 1, foe.GetInfo(), null);
        foe.ForceMakeCaches();
        // Null stands for a common blow without a skill.
        var skill = skillId is null ? null : GameInstance.Skills[BaseGameData.MakeDataId(skillId)];
        // The rule is fed with blows directly, so neither the hero's aim nor his pauses matter.
        // Several are dealt because a single one may slip past the shield and leave it unbroken.
        for (var blow = 0; blow < 3; blow++) // one in twenty isn't stopped
            foe.ApplyDamage(HitBoxPosition.Body, Hero.EntityTransform.Position, Hero.GetInfo(), Hero.CachedData.RightHandDamages, Hero.EquipWeapons.rightHand, skill, 1, 0);
        foe.ForceMakeCaches();
        Assert.Equal(isBroken, foe.IsOpen);
    }

    [Theory]
    [InlineData("ShieldRush", true)]
    [InlineData("ReapingSpear", false)]
    public void AnArrowInTheFootEndsOnlyACharge(string blow, bool isEnded)
    {
        var foe = MeetGuard("Hunter", 9);
        foe.Get<MonsterActivityComponent>()!.Enabled = false;
        var heavy = (HeavyBlow)GameInstance.Skills[BaseGameData.MakeDataId(blow)];
        foe.UseSkill(heavy.DataId, false, Hero.ObjectId, heavy.Aim(foe, Hero.EntityTransform.Position));
        Step(4);
        // Makes sure that the blow is under way; otherwise a skill that never began would look
        // like one that was ended.
        Assert.Same(heavy, foe.UsingSkill);
        // Given as a buff and not shot, so that no damage and no miss can blur what the effect
        // itself does.
        foe.ApplyBuff(BaseGameData.MakeDataId("LegShot"), BuffType.SkillDebuff, 1, Hero.GetInfo(), null);
        Step(2);
        // The charge is over within two steps, while a blow from where he stands goes on.
        Assert.Equal(isEnded, foe.UsingSkill is null);
    }

    /// <summary>Two skills, one after the other: what ends the blow, and what is for whoever is open.</summary>
    [Theory]
    [InlineData("Guardian", 1.8f, "CampGuard", "ReapingSpear", "StunningBlow", "Strike")]
    [InlineData("Guardian", 1.8f, "Wolf", "PackHowl", "StunningBlow", "Strike")]
    [InlineData("Hunter", 2.5f, "Wolf", "WolfBite", "LegShot", "PowerShot")]
    [InlineData("Hunter", 12, "Wolf", "BeastRush", "LegShot", "PowerShot")]
    public void WhoIsStoppedInTheMiddleIsOpenAndWhoStrikesHimThenMayStrikeOn(string className, float distance, string name, string skill, string end, string strike)
    {
        var foe = MeetGuard(className, distance, name);
        foe.Get<MonsterActivityComponent>()!.Enabled = false;
        (Hero.CurrentStamina, foe.Level) = (Hero.MaxStamina, 12);
        foe.InitStats();
        // Before the foe does anything, neither key is lit. Then follow three states: during his
        // blow the one that ends it, once he is open the other one, and they don't overlap.
        Assert.Equal((false, false), (IsLit(strike), IsLit(end)));
        foe.UseSkill(BaseGameData.MakeDataId(skill), false, Hero.ObjectId, AimPosition.CreatePosition(Hero.EntityTransform.Position));
        Step(4);
        Assert.Equal((false, true), (IsLit(strike), IsLit(end)));
        Press(end);
        // Within a second the skill has to arrive and turn the blow into an opening.
        StepUntil(() => foe.IsOpen, "he isn't", 1);
        Assert.Equal((true, false), (IsLit(strike), IsLit(end)));
        var before = foe.CurrentHp;
        Press(strike);
        // Having struck an open foe, the skill has to be free again within 1.5 s. The one that
        // ended the blow must still be waiting, so that the reward is for the strike alone.
        StepUntil(() => foe.CurrentHp < before && IsReady(strike), "he has to wait", 1.5);
        Assert.False(IsReady(end));

        static void Press(string id) => BasePlayerCharacterController.Singleton!.UseHotkey(HotkeyType.Skill, id, default);
        // No entry among the running uses means that the skill doesn't have to wait.
        static bool IsReady(string id) => Hero.IndexOfSkillUsage(SkillUsageType.Skill, BaseGameData.MakeDataId(id)) < 0;
        static bool IsLit(string id) => BasePlayerCharacterController.Singleton!.IsDue(GameInstance.FindSkill(id)!);
    }

    [Fact]
    public void ACurseIsForWhoeverAHowlHasMadeFaster()
    {
        var foe = MeetGuard("Hunter", 8, "Wolf");
        foe.Get<MonsterActivityComponent>()!.Enabled = false;
        // The wolf's pace before the howl is kept to measure both changes by: the howl has to lift
        // it above 1.2 times, the curse to bring it back below 1.1 times.
        var (curse, controller, pace) = (GameInstance.FindSkill("Weaken")!, BasePlayerCharacterController.Singleton!, foe.CachedData.AtkSpeed);
        Step(4);
        // A wolf at its usual pace is no reason to light the curse.
        Assert.False(controller.IsDue(curse));
        foe.ApplyBuff(BaseGameData.MakeDataId("PackHowl"), BuffType.SkillBuff, 1, foe.GetInfo(), null);
        Step(4);
        Assert.Equal((true, true), (controller.IsDue(curse), foe.CachedData.AtkSpeed > pace * 1.2f));
        foe.ApplyBuff(curse.DataId, BuffType.SkillBuff, 1, Hero.GetInfo(), null);
        Step(4);
        // Once cursed he is slow again, and the key goes dark, so that it isn't spent on him
        // twice.
        Assert.Equal((false, true), (controller.IsDue(curse), foe.CachedData.AtkSpeed < pace * 1.1f));
    }

    /// <summary>Whoever has earned the moment isn't cheated of it by chance, by a second cover or by a step.</summary>
    [Theory]
    [InlineData("Guardian", "Stun", null, false)]
    [InlineData("Guardian", "OffBalance", null, true)]
    [InlineData("Hunter", "OffBalance", null, true)]
    [InlineData("Hunter", "OffBalance", "ArrowRain", false)]
    public void NoBlowMissesWhoIsDazedAndEachThatIsAimedIsABigOneIfHeIsOpen(string className, string effect, string? skillId, bool isBig)
    {
        var foe = MeetGuard(className);
        foe.Get<MonsterActivityComponent>()!.Enabled = false;
        // He holds his shield in both ways and is dazed besides. The daze has to win over both, in
        // whatever order they were given.
        foreach (var held in new[] { "ShieldUp", "BehindShield", effect })
            foe.ApplyBuff(BaseGameData.MakeDataId(held), BuffType.StatusEffect, 1, foe.GetInfo(), null);
        foe.ForceMakeCaches();
        // A shot in haste must not spoil the moment either.
        Hero.HasShotInHaste = true;
        var hits = new List<CombatAmountType>();
        foe.onReceivedDamage += (_, _, _, kind, _, _, _, _, _, _) => hits.Add(kind);
        var skill = skillId is null ? null : GameInstance.FindSkill(skillId);
        // The number of the blow goes in as the last argument, so the 60 differ in their luck. The
        // foe is refilled after each, since a dead one would end the row.
        for (var blow = 0; blow < 60; blow++, foe.CurrentHp = foe.MaxHp)
            foe.ApplyDamage(HitBoxPosition.Body, Hero.EntityTransform.Position, Hero.GetInfo(), Hero.CachedData.RightHandDamages, Hero.EquipWeapons.rightHand, skill, 1, blow);
        // Misses and blocked blows would be other kinds, so the count falls below 60 with the
        // first of them.
        Assert.Equal(60, hits.Count(kind => kind is CombatAmountType.CriticalDamage or CombatAmountType.NormalDamage));
        // If big ones aren't promised, they may still happen by chance, but not all 60 times.
        Assert.Equal(isBig, hits.TrueForAll(kind => kind == CombatAmountType.CriticalDamage));
    }

    /// <summary>It was chosen and timed for that, so chance has no say in it. Nor has it before there is a fight.</summary>
    [Fact]
    public void WhatEndsABlowNeverMissesItAndNobodyStepsAsideFromTheFirst()
    {
        var foe = MeetGuard("Hunter", 9);
        foe.Get<MonsterActivityComponent>()!.Enabled = false;
        // Far above the hero, so that his shots can miss. Without that, 60 hits for LegShot would
        // prove nothing; PowerShot shows it by missing at least once.
        foe.Level = 60;
        foe.InitStats();
        foe.UseSkill(BaseGameData.MakeDataId("ShieldRush"), false, Hero.ObjectId, AimPosition.CreatePosition(Hero.EntityTransform.Position));
        Step(4);
        Assert.Equal(60, CountHits("LegShot"));
        Assert.InRange(CountHits("PowerShot"), 1, 59);
        // Without a target he isn't in a fight, and then even the shot that has just missed at
        // times must hit each time.
        foe.SetTargetEntity(null);
        Assert.Equal(60, CountHits("PowerShot"));

        // Asks the rule itself with the seeds 0 to 59 instead of shooting, so each count is the
        // same in every run.
        int CountHits(string skill) => Enumerable.Range(0, 60).Count(seed => GameInstance.Singleton.GameplayRule.RandomAttackHitOccurs(
            default, Hero, foe, Hero.CachedData.RightHandDamages, Hero.EquipWeapons.rightHand, GameInstance.FindSkill(skill), 1, seed, out _, out _));
    }

    /// <summary>While one charges at the archer, nothing is lit for the others, also once it's too late to stop him.</summary>
    [Fact]
    public void WhatEndsTheBlowThatComesIsLitBeforeAllElse()
    {
        var foe = MeetGuard("Hunter", 9);
        var other = Release("CampGuard", foe.EntityTransform.Position + foe.EntityTransform.Right);
        foreach (var guard in new[] { foe, other })
            guard.Get<MonsterActivityComponent>()!.Enabled = false;
        Step(6);
        // Two guards side by side are what ArrowRain is lit for, and it has to be lit first, or
        // its going dark below would mean nothing.
        Assert.Equal((true, false), (IsLit("ArrowRain"), IsLit("LegShot")));
        foe.UseSkill(BaseGameData.MakeDataId("ShieldRush"), false, Hero.ObjectId, AimPosition.CreatePosition(Hero.EntityTransform.Position));
        StepUntil(() => IsLit("LegShot"), "nothing ends it", 0.4);
        // Looks at each frame until the charge is over, also when LegShot itself has gone dark
        // because it would come too late.
        for (; foe.Intent is not null; Step(1, 1 / 60.0))
            Assert.False(IsLit("ArrowRain"));

        static bool IsLit(string id) => BasePlayerCharacterController.Singleton!.IsDue(GameInstance.FindSkill(id)!);
    }

    /// <summary>Wherever that one stands, whoever else is nearer or was clicked on.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APowerShotIsForWhoIsOpen(bool isOtherChosen)
    {
        var foe = MeetGuard("Hunter", 5);
        // 15 metres away and 20 degrees to the side, while the other stands at 5 metres straight
        // ahead: by distance and direction he would be the second choice.
        var open = Release("CampArcher", Hero.EntityTransform.Position + Vector3.Transform(Hero.EntityTransform.Forward * 15, Angles.FromEuler(0, 20, 0)));
        foreach (var one in new[] { foe, open })
            one.Get<MonsterActivityComponent>()!.Enabled = false;
        var controller = (PlayerCharacterController)BasePlayerCharacterController.Singleton!;
        if (isOtherChosen)
            controller.SetTarget(foe, TargetActionType.Attack, true);
        Keyboard.Set(Key.S, true);
        // S makes it a roll backwards. The archer opens and the shot is asked for while the hero
        // still rolls, so the choice is made out of a movement.
        controller.UseHotkey(HotkeyType.Skill, "DodgeRoll", default);
        StepUntil(() => Hero.IsRolling, "he doesn't roll");
        Keyboard.Set(Key.S, false);
        open.ApplyBuff(BaseGameData.MakeDataId("OffBalance"), BuffType.StatusEffect, 1, Hero.GetInfo(), null);
        controller.UseHotkey(HotkeyType.Skill, "PowerShot", default);
        StepUntil(() => foe.CurrentHp < foe.MaxHp || open.CurrentHp < open.MaxHp, "no arrow comes", 4);
        // Somebody has been hit by now; if it wasn't this one, it was the one who is open.
        Assert.Equal(foe.MaxHp, foe.CurrentHp);
    }

    /// <summary>However soon he presses it the second time.</summary>
    [Theory]
    [InlineData("Guardian", 1.8f, 6)]
    [InlineData("Hunter", 6, 12)]
    [InlineData("Hunter", 14, 12)]
    [InlineData("Hunter", 14, 40)]
    public void TwoPressesAreTwoStrikesIntoAGoldenRing(string className, float distance, int framesBetween)
    {
        var foe = MeetGuard(className, distance);
        foe.Get<MonsterActivityComponent>()!.Enabled = false;
        (Hero.CurrentStamina, foe.Level) = (Hero.MaxStamina, 12);
        foe.InitStats();
        foe.ApplyBuff(BaseGameData.MakeDataId("OffBalance"), BuffType.StatusEffect, 1, Hero.GetInfo(), null);
        Step(2);
        var strikes = 0;
        Hero.onUseSkillRoutine += (_, _, _, _, _, _, _, _, _) => strikes++;
        // A press is two frames of 1/60 s, then the key is up for framesBetween: 6 frames are a
        // tenth of a second, 40 are two thirds. The second press may thus fall into the first
        // strike and has to be kept.
        for (var press = 0; press < 2; press++)
        {
            Keyboard.Set(Key.Digit1, true);
            Step(2, 1 / 60.0);
            Keyboard.Set(Key.Digit1, false);
            Step(framesBetween, 1 / 60.0);
        }
        // Two more seconds, so that a strike still waiting can be carried out before it is
        // counted.
        Step(40);
        Assert.Equal(2, strikes);
    }

    /// <summary>By a click or by the first blow: for who is open there are skills.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void BlowsStayWithWhomTheHeroHasChosenThoughAnotherIsOpen(bool isByClick)
    {
        var foe = MeetGuard("Guardian", 1.8f);
        // As near as the first guard but behind the hero, and with him as target, so that he is a
        // foe in the same fight.
        var open = Put("CampGuard", Hero.EntityTransform.Position - Hero.EntityTransform.Forward * 1.8f);
        open.SetTargetEntity(Hero);
        foreach (var guard in new[] { foe, open })
            guard.Get<MonsterActivityComponent>()!.Enabled = false;
        Step(10);
        var controller = (PlayerCharacterController)BasePlayerCharacterController.Singleton!;
        if (isByClick)
            controller.SetTarget(foe);
        else
            Keyboard.Set(Key.V, true);
        StepUntil(() => foe.CurrentHp < foe.MaxHp || open.CurrentHp < open.MaxHp, "he doesn't strike", 6);
        Keyboard.Set(Key.V, false);
        // With the key it is open whom the first blow meets. From here on foe is the one who was
        // struck and open the other, so that both cases share the checks.
        if (open.CurrentHp < open.MaxHp)
            (foe, open) = (open, foe);
        open.ApplyBuff(BaseGameData.MakeDataId("OffBalance"), BuffType.StatusEffect, 1, Hero.GetInfo(), null);
        // Full again, so that any loss after this shows that the blows went on against him.
        foe.CurrentHp = foe.MaxHp;
        Step(30);
        Assert.Equal((true, open.MaxHp), (foe.CurrentHp < foe.MaxHp, open.CurrentHp));
    }

    /// <summary>Or nobody could see who lifts his paw.</summary>
    [Theory]
    [InlineData("Wolf", 0.87f, 0.18f)]
    [InlineData("Bear", 1.18f, 0.45f)]
    public void NobodyFightsWithinAnotherBody(string kind, float half, float width)
    {
        // Here half is half the length of the body and width half its breadth; the pair is used in
        // Spine and FindGap.
        var first = MeetGuard("Guardian", 4, kind, isWide: true);
        var side = Hero.EntityTransform.Right * 2;
        BaseCharacterEntity[] all = [Hero, first, Release(kind, first.EntityTransform.Position + side), Release(kind, first.EntityTransform.Position - side)];
        var (middle, within, frames) = (Hero.EntityTransform.Position, 0, 2400);
        // 2400 frames of 1/60 s are forty seconds.
        for (var frame = 0; frame < frames; frame++)
        {
            foreach (var one in all)
                one.CurrentHp = one.MaxHp;
            // Three short presses a second, and a walk forward in the first third of each second
            // as long as he is within 8 metres of where he began. So he keeps pushing into the
            // crowd without leaving it.
            Keyboard.Set(Key.V, frame % 20 < 3);
            Keyboard.Set(Key.W, frame % 60 < 20 && Vector3.Distance(Hero.EntityTransform.Position, middle) < 8);
            Step(1, 1 / 60.0);
            // A frame counts once, however many bodies overlap in it, and only from 10 cm on. At
            // most 24 frames, one in a hundred, may be like that.
            within += all.Any(one => all.Any(other => one != other && FindGap(one, other) < -0.1f)) ? 1 : 0;
        }
        Keyboard.Set(Key.V, false);
        Keyboard.Set(Key.W, false);
        Assert.InRange(within, 0, frames / 100);

        // The shortest way between the two spines less the breadth of both. A wolf's spine 0.5
        // from the hero leaves 0.5 - 0.18 - 0.25 = 0.07; less than 0 is an overlap.
        float FindGap(BaseCharacterEntity one, BaseCharacterEntity other) =>
            Spine(one).Min(place => Spine(other).Min(there => MapPlane.Along(place - there).Length())) - (one == Hero ? 0.25f : width) - (other == Hero ? 0.25f : width);

        // The hero is round, so one point will do. A beast gets seven along its body: for a wolf
        // they reach 0.87 - 0.18 = 0.69 to both ends, 0.23 apart, and with the breadth around the
        // last one the body ends at 0.87.
        IEnumerable<Vector3> Spine(BaseCharacterEntity one) =>
            one == Hero ? [one.EntityTransform.Position] : Enumerable.Range(-3, 7).Select(part => one.EntityTransform.Position + one.EntityTransform.Forward * ((half - width) * part / 3));
    }

    [Theory]
    [InlineData(1.8f)]
    [InlineData(4.8f)] // he would come too late
    public void AStunIsOnlyAdvisedWhileItCanStillStopTheBlow(float distance)
    {
        var foe = MeetGuard("Guardian", distance);
        foe.Get<MonsterActivityComponent>()!.Enabled = false;
        foe.UseSkill(BaseGameData.MakeDataId("ReapingSpear"), false, Hero.ObjectId, AimPosition.CreatePosition(Hero.EntityTransform.Position));
        var stun = GameInstance.FindSkill("StunningBlow")!;
        var controller = BasePlayerCharacterController.Singleton!;
        // Near him the stun has to light up. From farther off the test only waits for the blow to
        // begin, as there the key should stay dark.
        if (distance < 2)
            StepUntil(() => controller.IsDue(stun), "it never is", 0.4);
        else
            StepUntil(() => foe.Intent is not null, "he doesn't strike", 0.4);
        // Near by, it has to go dark again before the blow falls; far away it gets no more than
        // 0.05 s, so it can't have been lit for any length of time.
        StepUntil(() => !controller.IsDue(stun), "it still is", distance < 2 ? 1 : 0.05);
        // The blow is still coming, so the key went dark because the time was too short and not
        // because the danger was over.
        Assert.NotNull(foe.Intent);
    }

    /// <summary>Else nobody would fight by hand.</summary>
    [Fact]
    public void WhoFightsByHimselfWalksOutOfSomeMarksAndIsHitInOthers()
    {
        var foe = MeetGuard("Guardian", 1.8f);
        foe.Get<MonsterActivityComponent>()!.Enabled = false;
        ((BrevantCharacterController)BasePlayerCharacterController.Singleton!).SetAutoCombat(true);
        var hits = 0;
        for (var i = 0; i < 20; i++)
        {
            (Hero.CurrentHp, foe.CurrentHp, Hero.CurrentStamina) = (Hero.MaxHp, foe.MaxHp, Hero.MaxStamina);
            // Otherwise a blow used shortly before could still have to wait and would not come in
            // this round.
            foe.SkillUsages.Clear();
            foe.UseSkill(BaseGameData.MakeDataId(i % 2 == 0 ? "ReapingSpear" : "FellingSpear"), false, Hero.ObjectId, AimPosition.CreatePosition(Hero.EntityTransform.Position));
            // Two seconds for each blow. Walking is all he may do by himself; rolling stays with
            // the player.
            for (var frame = 0; frame < 120; frame++, Step(1, 1 / 60.0))
                Assert.False(Hero.IsRolling);
            // A loss of more than a tenth in a round counts as hit by the mark. Life was refilled
            // at its start, so rounds don't add up.
            hits += Hero.CurrentHp < Hero.MaxHp * 0.9f ? 1 : 0;
        }
        // Of 20 marks at least 2 are left by himself and at least 7 hit him.
        Assert.InRange(hits, 7, 18);
    }

    /// <summary>Also for who has begun something else meanwhile, and presses it in the last moment.</summary>
    [Theory]
    [InlineData("Guardian", "", 0.3, true)]
    [InlineData("Guardian", "blows", 0.1, true)]
    [InlineData("Guardian", "blows", 0.4, true)]
    [InlineData("Guardian", "keys", 0.1, true)]
    [InlineData("Guardian", "keys", 0.2, true)]
    [InlineData("Guardian", "keys", 0.3, true)]
    [InlineData("Guardian", "keys", 0.4, true)]
    [InlineData("Guardian", "Strike", 0.1, true)]
    [InlineData("Guardian", "Strike", 0.4, true)]
    [InlineData("Guardian", "Strike", 0.75, false)]
    [InlineData("Guardian", "DodgeRoll", 0.3, false)]
    [InlineData("Hunter", "", 0.3, true)]
    [InlineData("Hunter", "PowerShot", 0.3, false)]
    public void AKeyThatIsLitForAnAnswerKeepsItsPromise(string className, string deed, double after, bool isLit)
    {
        // Each class has one skill that ends a blow. The Guardian's is for one who strikes beside
        // him, the Hunter's for one who charges from 9 metres.
        var (end, blow, distance) = className == "Guardian" ? ("StunningBlow", "ReapingSpear", 1.5f) : ("LegShot", "ShieldRush", 9);
        var foe = MeetGuard(className, distance);
        foe.Get<MonsterActivityComponent>()!.Enabled = false;
        (Hero.CurrentStamina, foe.Level) = (Hero.MaxStamina, 12);
        foe.InitStats();
        foe.UseSkill(BaseGameData.MakeDataId(blow), false, Hero.ObjectId, AimPosition.CreatePosition(Hero.EntityTransform.Position));
        // The deed begins that many seconds into the blow: 0.3 is 18 frames, 0.75 is 45.
        Step((int)(after * 60), 1 / 60.0);
        // Four kinds of deed: fighting on after a choice of target, a press of the attack key,
        // nothing at all, or the name of a skill, which has to be accepted or the case would test
        // nothing.
        if (deed == "blows")
            ((BrevantCharacterController)BasePlayerCharacterController.Singleton!).SetTarget(foe);
        else if (deed == "keys")
            PressAttack();
        else if (deed != "")
            Assert.True(Hero.UseSkill(BaseGameData.MakeDataId(deed), false, foe.ObjectId, AimPosition.CreatePosition(Hero.EntityTransform.Right)));
        Step(3, 1 / 60.0);
        Assert.Equal(isLit, IsLit());
        // A dark key promises nothing, so there is nothing more to check.
        if (!isLit)
            return;
        // Waits for the very end: the key is pressed in the frame in which the light has just gone
        // out, where the promise is hardest to keep.
        for (var frame = 0; frame < 60 && IsLit(); frame++)
            Step(1, 1 / 60.0);
        // One more attack right before the answer, which must not get in its way.
        if (deed == "keys")
            PressAttack();
        BasePlayerCharacterController.Singleton!.UseHotkey(HotkeyType.Skill, end, default);
        StepUntil(() => foe.Intent is null, "he goes on", 1);
        // The foe is open and the hero unhurt, so the blow was ended and didn't just run out.
        Assert.True(foe.IsOpen && Hero.CurrentHp == Hero.MaxHp, "the blow has landed");

        bool IsLit() => BasePlayerCharacterController.Singleton!.IsDue(GameInstance.FindSkill(end)!);

        void PressAttack()
        {
            Keyboard.Set(Key.V, true);
            Step(1, 1 / 60.0);
            Keyboard.Set(Key.V, false);
            Step(1, 1 / 60.0);
        }
    }

    /// <summary>A roll has led the hero away from him, to another one.</summary>
    [Fact]
    public void WhoIsDazedIsMeantBeforeWhoStandsBesideTheHero()
    {
        var dazed = MeetGuard("Guardian", 7, "Wolf");
        // Right behind the hero and after him, while the dazed one is 7 metres ahead: by distance
        // alone the key would choose this one.
        var fresh = Put("Wolf", Hero.EntityTransform.Position - Hero.EntityTransform.Forward * 1.8f);
        fresh.SetTargetEntity(Hero);
        foreach (var wolf in new[] { dazed, fresh })
            wolf.Get<MonsterActivityComponent>()!.Enabled = false;
        dazed.ApplyBuff(BaseGameData.MakeDataId("OffBalance"), BuffType.StatusEffect, 1, Hero.GetInfo(), null);
        Step(4);
        Keyboard.Set(Key.V, true);
        // Short on purpose: the choice is made with the press, and no blow has to land for it.
        Step(2);
        Keyboard.Set(Key.V, false);
        Assert.Same(dazed, BasePlayerCharacterController.Singleton!.SelectedGameEntity);
    }

    /// <summary>The ring is the reward for whoever has stepped aside.</summary>
    [Fact]
    public void ASkillForRingsIsForWhoeverIsOpen()
    {
        var first = MeetGuard("Hunter", 4, "Wolf");
        var second = Put("Wolf", first.EntityTransform.Position + Hero.EntityTransform.Right * 3);
        second.SetTargetEntity(Hero);
        foreach (var wolf in new[] { first, second })
            wolf.Get<MonsterActivityComponent>()!.Enabled = false;
        Keyboard.Set(Key.V, true);
        StepUntil(() => first.CurrentHp < first.MaxHp || second.CurrentHp < second.MaxHp, "no arrow comes");
        // Whichever wolf the first arrow has met, the other one is made open, so the skill has to
        // turn away from the foe the hero is shooting at.
        var other = first.CurrentHp < first.MaxHp ? second : first;
        Keyboard.Set(Key.V, false);
        other.ApplyBuff(BaseGameData.MakeDataId("OffBalance"), BuffType.StatusEffect, 1, Hero.GetInfo(), null);
        Step();
        BasePlayerCharacterController.Singleton!.UseHotkey(HotkeyType.Skill, "PowerShot", default);
        // Only a hit on the open one ends the wait, and the time is short, so an arrow for the
        // first wolf can't be followed by a second try for long.
        StepUntil(() => other.CurrentHp < other.MaxHp, "he shoots at the other one", 1.9);
    }

    /// <summary>Or somebody's first fight would be over before he has seen a wolf.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(0.9f, true)]
    public void NoArrowFellsAFoeWhoIsWhole(float life, bool mayFall)
    {
        var foe = MeetGuard("Hunter", 12, "Wolf");
        (foe.Level, Hero.CurrentHp) = (1, Hero.MaxHp);
        foe.InitStats();
        // Cut to whole points; with life at 1 it is the full life.
        foe.CurrentHp = (int)(foe.MaxHp * life);
        // The rule is asked for the damage without an arrow being shot. The same huge amount must
        // leave a whole wolf alive and fell one at nine tenths.
        var damage = GameInstance.Singleton.GameplayRule.GetTotalDamage(Hero.EntityTransform.Position, Hero.GetInfo(), foe, 5000, Hero.EquipWeapons.rightHand, null, 0);
        Assert.Equal(mayFall, damage >= foe.CurrentHp);
    }

    /// <summary>Of a wolf that comes running both are met by the same way, the head first.</summary>
    [Theory]
    [InlineData(HitBoxPosition.Body)]
    [InlineData(HitBoxPosition.Head)]
    public void AnArrowHitsWhatItWasAimedAt(HitBoxPosition part)
    {
        var foe = MeetGuard("Hunter", 12, "Wolf");
        foe.Get<MonsterActivityComponent>()!.Enabled = false;
        // Facing the hero, so that the head is on the way to the body and an arrow for the body
        // has to pass it.
        foe.Teleport(foe.EntityTransform.Position, Angles.LookRotation(Hero.EntityTransform.Position - foe.EntityTransform.Position), false);
        Step(4);
        List<HitBoxPosition> met = [];
        foe.onReceivedDamage += (position, _, _, _, _, _, _, _, _, _) => met.Add(position);
        var isLeftHand = false;
        // The body is aimed at by the point meant for opponents, the head by the middle of its
        // box. Single throws if there isn't exactly one such box.
        var aim = Hero.GetAttackAimPosition(ref isLeftHand, part == HitBoxPosition.Body
            ? foe.OpponentAimTransform.Position
            : foe.HitBoxes.Single(box => box.Position == part).Bounds.Centre);
        // Let go directly, so that the hero's own way of aiming has no part in where it flies.
        Hero.GetWeaponDamageInfo(ref isLeftHand).LaunchDamageEntity(
            Hero, false, Hero.EquipWeapons.rightHand, 1, 0, 0, Vector3.Zero, Hero.CachedData.RightHandDamages, null, 0, aim, null, null);
        StepUntil(() => met.Count > 0, "it doesn't arrive");
        // One hit and on the chosen part; a second hit by the same arrow would make the list
        // longer.
        Assert.Equal([part], met);
    }

    /// <summary>He has stood there for long, but not because anything was in his way.</summary>
    [Fact]
    public void WhoeverFightsAndHasToTakeAStepIsNotToldThatNoWayLeadsThere()
    {
        var foe = MeetGuard("Guardian", 6);
        List<string> told = [];
        ClientGenericActions.onClientReceiveFormattedGameMessage += (_, words) => told.AddRange(words);
        ((PlayerCharacterController)BasePlayerCharacterController.Singleton!).SetTarget(foe);
        // After three seconds on one spot the foe is moved a little out of reach, each time
        // farther. The hero has stood for long and now has to walk, which is when he might wrongly
        // be told that he is stuck.
        foreach (var metres in new[] { 1.5f, 1.7f, 1.9f })
        {
            Fight(3);
            // The foe is moved between two blows, so that the step comes at once and not after a
            // movement still running.
            StepUntil(() => !Hero.IsPlayingActionAnimation(), "he strikes on and on");
            var way = MapPlane.Along(foe.EntityTransform.Position - Hero.EntityTransform.Position).Normalized();
            foe.Teleport(foe.EntityTransform.Position + way * metres, foe.EntityTransform.Rotation, false);
        }
        Fight(1);
        Assert.Empty(told);

        void Fight(double seconds)
        {
            // Runs by the game's clock and not by a count of steps.
            for (var end = Time.Now + seconds; Time.Now < end; Step(1, 1 / 60.0))
                (Hero.CurrentHp, foe.CurrentHp) = (Hero.MaxHp, foe.MaxHp);
        }
    }

    [Fact]
    public void TheKeyForTheNextEnemyGoesToAWolfAndToAHareOnlyWithoutOne()
    {
        var wolf = MeetGuard("Guardian", 6, "Wolf");
        wolf.Get<MonsterActivityComponent>()!.Enabled = false;
        // A wolf without a target threatens nobody, so it has to be preferred for what it is and
        // not because it attacks.
        wolf.SetTargetEntity(null);
        var way = wolf.EntityTransform.Position - Hero.EntityTransform.Position;
        Scenes.FindFirst<FollowCameraControls>()!.yRotation = float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));
        // Half way to the wolf, so at 3 metres instead of 6 and in the same direction: nearness
        // speaks for the hare.
        var hare = Put("Hare", Hero.EntityTransform.Position + way * 0.5f);
        hare.Get<MonsterActivityComponent>()!.Enabled = false;
        Step(20);
        // The second press must not go on to the hare either.
        Assert.Equal([wolf, wolf], [Press(), Press()]);
        wolf.NetworkDestroy();
        Step(20);
        Assert.Equal(hare, Press());

        static BaseGameEntity? Press()
        {
            Keyboard.Set(Key.Tab, true);
            // Held for two steps and up for two, so that the next call counts as a new press.
            Step(2);
            Keyboard.Set(Key.Tab, false);
            Step(2);
            return BasePlayerCharacterController.Singleton!.SelectedGameEntity;
        }
    }

    /// <summary>The controller is there until the end of the frame.</summary>
    [Fact]
    public void WhoeverLeavesTheMapFightsNobody()
    {
        var foe = MeetGuard("Guardian");
        Step(10);
        // Has to be true first, or its being false below would prove nothing.
        Assert.True(PlayerCharacterController.IsFighting);
        // No Step follows before the last check, so it falls into the same frame, with the hero
        // already destroyed.
        Hero.GameObject.Destroy();
        foe.SetTargetEntity(null);
        Assert.False(PlayerCharacterController.IsFighting);
    }

    /// <summary>
    /// Starts the game with a new hero and returns a foe that many metres before him, by default a
    /// camp guard at 3. Safe areas and other beasts are cleared away first, so that nothing else
    /// joins in or forbids the fight. It starts a game of its own, so it is called once per test,
    /// and further foes are added with Put or Release.
    /// </summary>
    private BaseMonsterCharacterEntity MeetGuard(string className, float distance = 3, string name = "CampGuard", bool isWide = false)
    {
        PlayAlone(NewCharacter(className, "Ada"));
        TakeControls();
        EndSafeAreas();
        EndBeasts();
        var (stand, ahead) = Lane.Find(20, isWide);
        Hero.Teleport(stand, Angles.LookRotation(ahead), false);
        // Two seconds to settle at the new place before the foe appears.
        Step(40);
        var foe = Put(name, stand + ahead * distance);
        // The fight is on at once, without waiting for him to notice the hero.
        foe.SetTargetEntity(Hero);
        return foe;
    }
}
