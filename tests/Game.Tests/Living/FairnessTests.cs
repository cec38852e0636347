/*
 * Covers rules that hold whatever a client sends or however late it comes: when an action's
 * triggers take effect, who may be hurt, seen or dazed, when things may go into storage or out of
 * it, and which weapon counts. The trigger tests drive ActionTriggers directly and collect what it
 * applies in a list. The others act on Ann, Wolf and further players in the village, calling the
 * same requests a client would, and use Step to let the requests, buffs and caches take effect
 * before they assert.
 */
namespace Living;

/// <summary>What a changed client would like to do, and what a hit or a switched weapon must not take away.</summary>
public class FairnessTests : VillageTest
{
    /// <summary>
    /// A storage of two slots for the tests that put things away.
    /// </summary>
    protected override void Prepare() => Game.playerStorage = new Storage { slotLimit = 2 };

    [Fact]
    public void NothingHappensBeforeItsTime()
    {
        var applied = new List<int>();
        // The callback notes the index of each trigger that is really applied, so the list shows
        // both the order and any repetition.
        var triggers = new ActionTriggers<int>((_, data) => applied.Add(data.triggerIndex));
        triggers.Arrive(new() { simulateSeed = 5 }); // overtook the start
        // Two timed triggers with seed 5. Index 0 came before this call and index 1 comes after
        // it, yet both are held until Reach names their index.
        triggers.Begin(1, 5, 2, isTimed: true);
        triggers.Arrive(new() { simulateSeed = 5, triggerIndex = 1 });
        Assert.Empty(applied);
        triggers.Reach(0);
        Assert.Equal([0], applied);
        triggers.Reach(1);
        // Index 1 has been applied already, so its second arrival adds nothing.
        triggers.Arrive(new() { simulateSeed = 5, triggerIndex = 1 });
        Assert.Equal([0, 1], applied);
        // Without timing there is nothing to wait for: the trigger is applied on arrival, and
        // index 0 appears again because seed 6 is a new action.
        triggers.Begin(1, 6, 1, isTimed: false);
        triggers.Arrive(new() { simulateSeed = 6 });
        Assert.Equal([0, 1, 0], applied);
    }

    [Fact]
    public void OnlookersSeeEachActionAsWhatItIs()
    {
        var applied = new List<(string Action, int Seed)>();
        var triggers = new ActionTriggers<char>((action, data) => applied.Add(($"{action}", data.simulateSeed)));
        // A null seed means that the onlooker does not know which seed belongs to the action, so
        // it takes the one that arrives: 5 goes to a, whose single trigger is then used up.
        triggers.Begin('a', null, 1, isTimed: false);
        triggers.Arrive(new() { simulateSeed = 5 });
        triggers.Arrive(new() { simulateSeed = 6 }); // of one that was refused
        triggers.Arrive(new() { simulateSeed = 7 }); // overtook the start
        // Both 6 and 7 are waiting, and the action takes the newer one. The older is dropped for
        // good, as c does not get it either but waits for 8.
        triggers.Begin('b', null, 1, isTimed: false);
        triggers.Begin('c', null, 1, isTimed: false);
        triggers.Arrive(new() { simulateSeed = 8 });
        Assert.Equal([("a", 5), ("b", 7), ("c", 8)], applied);
    }

    [Fact]
    public void WhoNeverSaysThatHeIsReadyCanBeHurtAllTheSame()
    {
        var bob = EnterPlayer("Bob", hasArrived: false);
        Assert.True(bob.IsImmune && Game.GameplayRule.CanInteractEntity(bob, Wolf.ObjectId)); // before his first frame
        // 30 s without any word from his client must end the immunity, or staying silent would
        // protect him for ever.
        Step(300, 0.1);
        Assert.False(bob.IsImmune);
    }

    [Fact]
    public void TheHiddenAreLeftAlone()
    {
        var veil = Make<StatusEffect>("Veil");
        // The five steps that follow fall within this duration, and the 25 after them outlast it.
        veil.buff = new Buff { isHide = true, duration = new() { baseAmount = 1 } };
        GameInstance.StatusEffects[veil.DataId] = veil;
        Ann.ApplyBuff(veil.DataId, BuffType.StatusEffect, 1, Ann.GetInfo(), null);
        Step(5);
        Assert.True(Ann.IsHideOrDead());
        // The entity and its network identity each hold a hidden state; both must be set with the
        // buff and cleared when it ends.
        Assert.True(Ann.Identity.IsHide);
        Step(25);
        Assert.False(Ann.IsHide() || Ann.Identity.IsHide);
    }

    [Fact]
    public void ThingsArePutAwayWhereItIsSafeAndTakenOutAnywhere()
    {
        var ore = Add(new CraftItem { Name = "Ore", maxStack = 10 });
        Ann.NonEquipItems.Add(CharacterItem.Create(ore, 1, 6));
        Step();
        // Outside a safe area the move is refused and all 6 stay with her.
        Ann.CallMoveItemToStorage(0, 4);
        Step(3);
        Assert.Equal(6, Ann.CountNonEquipItems(ore.DataId));
        Ann.IsInSafeArea = true;
        // Asking for 7 of 6 is refused whole, not cut down to 6. Only the 4 of the next call move,
        // which leaves 2 and 4.
        Ann.CallMoveItemToStorage(0, 7);
        Ann.CallMoveItemToStorage(0, 4);
        Step(3);
        Assert.Equal((2, 4), (Ann.CountNonEquipItems(ore.DataId), Ann.StorageItems.Sum(item => item.amount)));
        Ann.CallServerMoveAllItemToStorage(false);
        Step(3);
        Assert.Equal((0, 6), (Ann.CountNonEquipItems(ore.DataId), Ann.StorageItems.Sum(item => item.amount)));
        Ann.IsInSafeArea = false;
        // Taking out works outside a safe area: 5 of the 6 come back and 1 stays in storage.
        Ann.CallPickItemFromStorage(0, 5);
        Step(3);
        Assert.Equal((5, 1), (Ann.CountNonEquipItems(ore.DataId), Ann.StorageItems.Sum(item => item.amount)));
    }

    /// <summary>The dead could fetch what revives them, and who trades could hand over what he has put away.</summary>
    [Theory]
    [InlineData("dead")]
    [InlineData("trading")]
    [InlineData("leaving")]
    public void WhoHasNoFreeHandsMovesNothing(string why)
    {
        var ore = Add(new CraftItem { Name = "Ore", maxStack = 10 });
        Ann.NonEquipItems.Add(CharacterItem.Create(ore, 1, 6));
        Ann.StorageItems.Add(CharacterItem.Create(ore, 1, 3));
        // The safe area rules out the place as the cause of a refusal, so only the one state set
        // for each case can be what stops the three moves.
        Ann.IsInSafeArea = true;
        Ann.CurrentHp = why == "dead" ? 0 : Ann.CurrentHp;
        Ann.Dealing.DealingState = why == "trading" ? DealingState.Dealing : DealingState.None;
        Ann.IsWarping = why == "leaving";
        Ann.CallMoveItemToStorage(0, 2);
        Ann.CallPickItemFromStorage(0, 1);
        Ann.CallServerMoveAllItemToStorage(false);
        Step(5);
        Assert.Equal((6, 3), (Ann.CountNonEquipItems(ore.DataId), Ann.StorageItems.Sum(item => item.amount)));
    }

    [Fact]
    public void FriendsFindEachOtherInACrowd()
    {
        var bob = EnterPlayer("Bob");
        // The crowd enters between the two friends, so a search that gave up after a certain
        // number of neighbours could miss Cyd. He stands 2.4 m off, within the 3 asked for.
        for (var i = 0; i < 40; i++)
            EnterPlayer($"Passer-by {i}");
        var cyd = EnterPlayer("Cyd");
        cyd.Transform.Position = new Vector3(2.4f, 0, 0);
        Step(5);
        Assert.True(bob.IsGameEntityInDistance(cyd, 3));
    }

    [Fact]
    public void ABlowDazesOnlyWhomItCouldHit()
    {
        var daze = Make<StatusEffect>("Daze");
        daze.buff = new Buff { duration = new() { baseAmount = 60 } };
        GameInstance.StatusEffects[daze.DataId] = daze;
        var blow = Make<Skill>("Blow");
        blow.skillAttackType = Skill.SkillAttackType.BasedOnWeapon;
        blow.applyStatusEffect = [new() { statusEffect = daze, buffLevel = new() { baseAmount = 1 } }];
        var bob = EnterPlayer("Bob");
        // Three targets, one reason each: Bob stands in a safe area, Far is 30 away, and Wolf can
        // be hit. ApplySkill is called directly for each, so it has to refuse the first two
        // itself.
        bob.IsInSafeArea = true;
        var far = Enter<MonsterCharacterEntity>("Far", new Vector3(0, 0, 30), wolf => wolf.characterDatabase = Beast);
        Step(5);
        foreach (var target in (BaseCharacterEntity[])[bob, far, Wolf])
            blow.ApplySkill(Ann, 1, false, CharacterItem.Create(Fist), 1, 0, [], target.ObjectId, default, null, null);
        Assert.Equal((0, 0, 1), (bob.Buffs.Count, far.Buffs.Count, Wolf.Buffs.Count));
    }

    [Fact]
    public void ASwitchedWeaponCountsAtOnceAndSummonedCreaturesShareIt()
    {
        var stick = MakeWeapon("Stick", new DamageInfo(), 1, 1);
        var axe = MakeWeapon("Axe", new DamageInfo(), 10, 20);
        axe.tier = 5;
        Game.maxEquipWeaponSet = 2;
        Ann.SelectableWeaponSets.Clear();
        Ann.SelectableWeaponSets.Add(new EquipWeapons { rightHand = CharacterItem.Create(stick) });
        Ann.SelectableWeaponSets.Add(new EquipWeapons { rightHand = CharacterItem.Create(axe) });
        Step(2);
        // Index 1 is the axe: tier 5 and a mean damage of (10 + 20) / 2 = 15, against 1 for the
        // stick.
        Ann.EquipWeaponSet = 1;
        Step(2);
        Assert.Equal((5, 15), (Ann.WeaponTier, Ann.WeaponDamageAvarage));
        Wolf.Summon(Ann, SummonType.Skill, 1);
        // Wolf's values are cached, so they are rebuilt here before the tier shared by the
        // summoner is read.
        Wolf.ForceMakeCaches();
        Assert.Equal(5, Wolf.WeaponTier);
    }
}
