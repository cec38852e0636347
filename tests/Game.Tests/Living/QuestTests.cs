/*
 * Checks quests from the first request to the reward: who may take one, which kills and items
 * count, what is paid and what giving up costs. Tests build a quest with Offer, which also
 * registers it, and then adjust its rewards or conditions on the same object. The CallServer
 * methods act as the client's requests and are followed by Step before their results are read.
 * AcceptQuest, CompleteQuest and OnKillMonster are called straight on the player, and their effect
 * is read at once. Wolf is the creature in the village, Beast the kind under which its kills are
 * counted.
 */
namespace Living;

/// <summary>Ann's client asks for everything that it can think of.</summary>
public class QuestTests : VillageTest
{
    private readonly BaseItem pelt;
    private readonly BaseItem pot;
    private readonly BaseItem rope;

    public QuestTests()
    {
        pelt = Add(new GeneralItem { Name = "Pelt", maxStack = 20 });
        pot = Add(new GeneralItem { Name = "Pot", maxStack = 20 });
        rope = Add(new GeneralItem { Name = "Rope", maxStack = 20 });
    }

    [Fact]
    public void WhatIsBroughtIsTakenAndPaidOnce()
    {
        var quest = Offer("Pelts", new() { taskType = QuestTaskType.CollectItem, itemAmount = new() { item = pelt, amount = 3 } });
        // Both choices are pots, so the number of pots alone tells which was paid: 1 for index 0,
        // 7 for index 1.
        quest.selectableRewardItems = [new() { item = pot, amount = 1 }, new() { item = pot, amount = 7 }];
        // The pelt entry is given no weight and must not be drawn. If it were, the pelts left at
        // the end would be more than 1.
        quest.randomRewardItems = [new() { item = rope, minAmount = 2, maxAmount = 5, randomWeight = 1 }, new() { item = pelt, maxAmount = 9 }];
        quest.rewardItems = [new() { item = rope, amount = 10 }];
        (quest.rewardGold, quest.rewardStatPoints, quest.rewardSkillPoints) = (50, 2, 1);
        quest.changeCharacterFaction = Make<Faction>("Trappers");
        Ann.IncreaseItems(CharacterItem.Create(pelt, 1, 2));
        var (statPoint, skillPoint) = (Ann.StatPoint, Ann.SkillPoint);

        // Ann hasn't taken the quest yet, so nothing may be paid. The next try fails because she
        // has 2 of the 3 pelts, and those 2 must stay with her.
        Complete(quest, 0);
        Ann.CallServerAddQuest(quest.DataId);
        Complete(quest, 1);
        Assert.Equal((2, 0, 0), (Count(pelt), Count(pot), Ann.Gold));
        Ann.IncreaseItems(CharacterItem.Create(pelt, 1, 2));
        // Ann now has 4 pelts, enough for the task, but there are only choices 0 and 1. A choice
        // outside the list must be refused before the pelts are taken, or she would lose them for
        // nothing.
        Complete(quest, 2);
        Assert.Equal((4, 0, 0), (Count(pelt), Count(pot), Ann.Gold));
        // The first pass pays. The others must neither pay again nor let Ann drop the finished
        // entry and start afresh, which is why one complete quest is left at the end.
        for (var i = 0; i < 3; i++)
        {
            Complete(quest, 1);
            Ann.CallServerAddQuest(quest.DataId);
            Ann.CallServerAbandonQuest(quest.DataId);
        }
        Step();
        // 4 pelts less the 3 asked for leave 1, and choice 1 gives 7 pots.
        Assert.Equal((1, 7, 50), (Count(pelt), Count(pot), Ann.Gold));
        // 10 ropes are certain and the draw adds 2 to 4, so maxAmount 5 is itself never reached.
        Assert.InRange(Count(rope), 12, 14);
        Assert.Equal((statPoint + 2, skillPoint + 1), (Ann.StatPoint, Ann.SkillPoint));
        Assert.Equal(quest.changeCharacterFaction.DataId, Ann.FactionId);
        Assert.True(Assert.Single(Ann.Quests) is { isComplete: true, completeTime: > 0 });
    }

    [Fact]
    public void AskingAgainLosesNothingAndOnlyThoseWhoMayGetIt()
    {
        var quest = Offer("Beasts", new() { monsterCharacterAmount = new() { monster = Beast, amount = 2 } });
        quest.requirement.minLevel = 5;
        // Three requests that must leave no entry: a quest above Ann's level, an id that Offer
        // didn't give out, and tracking of a quest that she doesn't have.
        Ann.CallServerAddQuest(quest.DataId);
        Ann.CallServerAddQuest(12345);
        Ann.CallServerChangeQuestTracking(quest.DataId, true);
        Step();
        Assert.Empty(Ann.Quests);
        Ann.Level = 5;
        Ann.CallServerAddQuest(quest.DataId);
        Step();
        Ann.OnKillMonster(Wolf);
        // Asking for a quest that is already under way must not start it over: the count stays at
        // 1 instead of going back to 0.
        Ann.CallServerAddQuest(quest.DataId);
        Ann.CallServerChangeQuestTracking(quest.DataId, true);
        Step();
        Assert.Equal((1, true), (Ann.Quests[0].CountObjectives(Beast.DataId), Ann.Quests[0].isTracking));
    }

    [Fact]
    public void WhoCountsAsAnotherIsTakenForHim()
    {
        var guard = Make<MonsterCharacter>("Guard");
        var quest = Offer("Guards", new() { monsterCharacterAmount = new() { monster = guard, amount = 2 } });
        Ann.CallServerAddQuest(quest.DataId);
        Step();
        Ann.OnKillMonster(Wolf);
        // Set between two kills of the same wolf, so that only the second counts for the guard.
        // The expected 1 shows that the first was not counted afterwards.
        Beast.countsAs = guard;
        Ann.OnKillMonster(Wolf);
        Assert.Equal(1, Ann.Quests[0].CountObjectives(guard.DataId));
    }

    [Fact]
    public void EverybodysQuestBeginsWithNothingDoneAndThenCountsWhatFriendsKill()
    {
        var quest = Offer("Wolves", new() { monsterCharacterAmount = new() { monster = Beast, amount = 4 } });
        var bob = EnterPlayer("Bob");
        GoTogether(bob, false, () =>
        {
            Kill(5); // nobody has the quest yet
            Ann.AcceptQuest(quest.DataId);
            Kill(2);
            bob.AcceptQuest(quest.DataId);
            // Both players are told of each kill, yet Ann has 2 and not 4, so what Bob is told
            // doesn't count for her a second time. Bob has 0 because the kills came before he
            // accepted.
            Assert.Equal((2, 0), (Done(Ann), Done(bob)));
            Kill(1);
            Assert.Equal((3, 1), (Done(Ann), Done(bob)));
        });

        void Kill(int times)
        {
            for (; times > 0; times--)
            {
                Ann.OnKillMonster(Wolf);
                bob.OnKillMonster(Wolf);
            }
        }

        int Done(BasePlayerCharacterEntity player) => player.Quests[0].CountObjectives(Beast.DataId);
    }

    /// <summary>
    /// A bow as reward brings 100 arrows of its own tier unless Ann has enough already. With 40
    /// steel ones she gets to 40 + 100 = 140, not merely up to 100; with 100 she gets none. The 500
    /// wooden ones are of tier 1, below the bow's 2, and don't spare her the gift.
    /// </summary>
    [Theory]
    [InlineData(40, 140)]
    [InlineData(100, 100)]
    public void WhoIsPaidWithABowHasArrowsForIt(int had, int has)
    {
        var arrows = Make<AmmoType>("Arrows");
        var (wooden, steel) = (Add(new AmmoItem { Name = "Arrow", tier = 1, ammoType = arrows, maxStack = 1000 }), Add(new AmmoItem { Name = "Steel arrow", tier = 2, ammoType = arrows, maxStack = 1000 }));
        var bow = Add(new WeaponItem { Name = "Bow", tier = 2, weaponType = new() { Name = "Bow", requireAmmoType = arrows } });
        // No amount is named, so the quest can be handed in below without a kill.
        var quest = Offer("Chief", new() { monsterCharacterAmount = new() { monster = Beast } });
        quest.selectableRewardItems = [new() { item = bow, amount = 1 }];
        Ann.IncreaseItems(CharacterItem.Create(wooden, 1, 500));
        Ann.IncreaseItems(CharacterItem.Create(steel, 1, had));
        Ann.AcceptQuest(quest.DataId);
        Assert.True(Ann.CompleteQuest(quest.DataId, 0));
        Assert.Equal((1, 500, has), (Count(bow), Count(wooden), Count(steel)));
    }

    /// <summary>As finds do.</summary>
    [Theory]
    [InlineData(30, 1)]
    [InlineData(50, 0)]
    public void KillsCountForWhoHasFallenBesideThem(float distance, int expected)
    {
        var quest = Offer("Wolves", new() { monsterCharacterAmount = new() { monster = Beast, amount = 4 } });
        // The distances tried lie on either side of this 40: at 30 Bob gets the kill, at 50 he
        // doesn't.
        Game.partyShareExpDistance = 40;
        var bob = EnterPlayer("Bob");
        GoTogether(bob, false, () =>
        {
            bob.AcceptQuest(quest.DataId);
            bob.EntityTransform.Position = Ann.EntityTransform.Position + new Vector3(0, 0, distance);
            // Bob is down before the blow is struck, so the kill reaches him only by way of the
            // party.
            bob.CurrentHp = 0;
            Hit(Ann, Wolf, 100000);
            Assert.True(Wolf.IsDead());
        });
        Assert.Equal(expected, bob.Quests[0].CountObjectives(Beast.DataId));
    }

    [Theory]
    [InlineData(true, 1, 1)]
    [InlineData(true, 3, 0)]
    [InlineData(false, 1, 0)]
    public void OneWhomThereIsOnlyOnceNeedntBeKilledTwice(bool isChief, int asked, int done)
    {
        var quest = Offer("Chief", new() { monsterCharacterAmount = new() { monster = Beast, amount = asked } });
        quest.defaultDescription = "Kill him.";
        quest.laterDescriptions = [new() { slain = Beast, description = "You have." }];
        Wolf.IsBoss = isChief;
        // The kill comes before the quest is taken. For a boss it is credited on accepting if one
        // is asked for, but not if three are. The later description goes by the kill alone and so
        // shows in both cases.
        Ann.OnKillMonster(Wolf);
        Ann.AcceptQuest(quest.DataId);
        Assert.Equal((done, isChief ? "You have." : "Kill him."), (Ann.Quests[0].CountObjectives(Beast.DataId), quest.DescribeTo(Ann)));
    }

    [Fact]
    public void NobodyIsToldOfAThingThatHeHasFound()
    {
        LaterDescription[] said = [new() { has = pot, description = "You have it." }];
        Assert.Null(LaterDescription.Find(said, Ann));
        Ann.IncreaseItems(CharacterItem.Create(pot, 1));
        Assert.Equal("You have it.", LaterDescription.Find(said, Ann));
    }

    [Fact]
    public void WhatIsGivenUpForAnotherIsPaidForAndNothingElseIsLost()
    {
        var dear = Offer("Dear", new());
        var done = Offer("Done", new());
        var kept = Offer("Kept", new());
        var quest = Offer("New", new());
        dear.costForCancel = 100;
        quest.abandonQuests = [dear, done];
        quest.repeatType = QuestRepeatType.AnyTime;
        Ann.Quests = [new() { dataId = dear.DataId }, new() { dataId = done.DataId, isComplete = true },
            new() { dataId = quest.DataId, isComplete = true }, new() { dataId = kept.DataId }];
        // One short of the 100 that giving up costs, so all four entries and the gold must stay.
        Ann.Gold = 99;
        Ann.CallServerAbandonQuest(dear.DataId);
        Step();
        Assert.Equal((4, 99), (Ann.Quests.Count, Ann.Gold));
        Ann.Gold = 130;
        // Taking the new quest gives up the dear one for 130 - 100 = 30 gold. The done one is on
        // the same list but stays, being complete, and the repeated quest's own entry is reopened
        // in its place.
        Ann.CallServerAddQuest(quest.DataId);
        Step();
        Assert.Equal([(done.DataId, true), (quest.DataId, false), (kept.DataId, false)], Ann.Quests.Select(entry => (entry.dataId, entry.isComplete)));
        Assert.Equal(30, Ann.Gold);
    }

    [Fact]
    public void WhatEndsWithATalkIsNotHandedInFromAfar()
    {
        var quest = Offer("Greetings", new() { taskType = QuestTaskType.TalkToNpc, completeAfterTalked = true });
        quest.rewardGold = 50;
        Ann.CallServerAddQuest(quest.DataId);
        // The client's request alone must not finish a quest that ends with a talk. The direct
        // call to CompleteQuest below does, and pays the 50.
        Complete(quest, 0);
        Assert.Equal(0, Ann.Gold);
        Assert.True(Ann.CompleteQuest(quest.DataId, 0));
        Assert.Equal(50, Ann.Gold);
    }

    [Fact]
    public void LessonsFollowTheirQuestsByTheListAlone()
    {
        GameInstance.PlayingCharacter = Ann;
        var first = new GameObject("Quests").Add<QuestPlayerManager>();
        // A second manager removes only itself: its object must live on, and the first stays the
        // instance.
        Assert.True(new GameObject("Second").Add<QuestPlayerManager>() is var second && !second.Exists() && second.GameObject.Exists());
        Assert.Same(first, QuestPlayerManager.instance);
        var quest = Offer("Branches", new() { taskType = QuestTaskType.CollectItem, itemAmount = new() { item = rope, amount = 1 } });
        quest.isCanQuickCancel = true;
        // The same quest is listed under a tutorial id and among the others, so it can be accepted
        // by the one and completed by its name.
        Game.questDataBase = new() { mainQuests = [new() { QuestId = TutorialType.CreateSpearTutorial, Quest = quest }], otherQuests = [quest] };
        List<Quest> givenUp = [];
        // The event is static and would keep this handler beyond the test, hence the removal at
        // the end. It must fire once in all, as giving up a quest not yet taken raises nothing.
        QuestPlayerManager.abandonQuest += givenUp.Add;
        first.RequestAbandonQuest(quest);
        first.RequestAcceptQuest(TutorialType.CreateSpearTutorial);
        Step();
        Assert.Equal((false, false), (first.CheckIsAllTaskDone(quest), first.CheckIsQuestCompelete("Branches")));
        first.RequestAbandonQuest(quest);
        first.RequestAcceptQuest("Branches");
        Ann.IncreaseItems(CharacterItem.Create(rope, 1, 1));
        Step();
        Assert.Equal((true, quest), (first.CheckIsAllTaskDone(quest), Assert.Single(givenUp)));
        first.CompeleteQuest("Branches");
        Step();
        Assert.Equal((false, true), (first.CheckIsAllTaskDone(quest), first.CheckIsQuestCompelete(TutorialType.CreateSpearTutorial)));
        first.RequestAcceptQuest("branches");
        Assert.False(first.CheckIsQuestCompelete(ESideTutorialType.StorageTutorial));
        QuestPlayerManager.abandonQuest -= givenUp.Add;
    }

    /// <summary>
    /// Wraps the task in the only set there is to draw from, so the random choice has one outcome.
    /// Registering the quest lets requests find it by its DataId.
    /// </summary>
    private static Quest Offer(string name, QuestTask task)
    {
        var quest = Make<Quest>(name);
        quest.randomTasks = [new() { tasks = [task] }];
        GameInstance.AddQuests([quest]);
        return quest;
    }

    private int Count(BaseItem item) => Ann.CountNonEquipItems(item.DataId);

    /// <summary>
    /// The reward is an index into selectableRewardItems, sent unchecked so that tests can try one
    /// that isn't there.
    /// </summary>
    private void Complete(Quest quest, byte reward)
    {
        Ann.CallServerCompleteQuest(quest.DataId, reward);
        Step();
    }
}
