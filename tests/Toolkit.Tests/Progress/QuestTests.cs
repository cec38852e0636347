/// <summary>
/// Tests the quest journal, which tracks running quests and reports those whose goals are met, and
/// the manager, which sorts quests by status and fills the journal. Data and Master build the saved
/// state and the definition of a quest, joined by their id. Journal and Manager override the
/// callbacks to record what they are told, and the tests compare these records after each round of
/// processing.
/// </summary>
public class QuestTests : EngineTest
{
    /// <summary>
    /// The test framework creates the class anew for each test, so both start empty every time.
    /// </summary>
    private readonly Journal journal = new();
    private readonly Manager manager = new();

    [Fact]
    public void QuestsAreSortedByStatusAndTheActiveOnesRun()
    {
        // The position gives the id, from 1 for Active to 5 for Locked. Completed quests stay in
        // the active list with 1, the second list holds the rewarded one, and the third both
        // Unlocked and Locked.
        QuestStatus[] statuses = [QuestStatus.Active, QuestStatus.Completed, QuestStatus.Rewarded, QuestStatus.Unlocked, QuestStatus.Locked];
        manager.Init(journal, [.. statuses.Select((status, i) => Data(i + 1, status))], [.. Enumerable.Range(1, 5).Select(id => Master(id, isMet: id == 5))]);
        Assert.Equal("1 2 / 3 / 4 5", manager.Lists);
        Assert.Equal([1u, 2u], [.. journal.GetQuestIdByStatus(QuestStatus.Active), .. journal.GetQuestIdByStatus(QuestStatus.Completed)]);
        Assert.Empty(manager.Told);

        manager.CheckAllRequirement(withNotify: false);
        // Only quest 5 has its requirement met, and it is reported even without notification.
        Assert.Equal([5u], manager.Told);
        Assert.Equal(QuestStatus.Locked, journal.GetStatus(4));
    }

    [Fact]
    public void AQuestIsDoneWhenAllItsGoalsAre()
    {
        var (first, second) = (Master(1), Master(2));
        journal.Init(new() { [1] = first, [2] = second });
        journal.Add([Data(1, QuestStatus.Active), Data(2, QuestStatus.Unlocked), Data(3, QuestStatus.Active)]);
        foreach (var goal in first.questConditions!.Concat(second.questConditions!))
            goal.Number = 1;
        // This reads only the stored results of the goals. Their numbers already suffice, but
        // nothing has checked them yet, so no quest is done.
        journal.ProcessAll();
        Assert.Empty(journal.Done);
        // Checks just the goals of type 7. The goal of type 8 stays open until its own call below.
        journal.ProcessByMechanic(7);
        journal.ProcessByType(9);
        Assert.Empty(journal.Done); // its other goal is of another kind
        journal.ProcessByMechanic(8);
        journal.Process(1);
        journal.ProcessAll();
        // Being done neither removes the quest nor ends its Active status, so later processing can
        // report it again. Quest 2 has the same numbers but is not active.
        Assert.Equal(["quest 1", "quest 1"], journal.Done);

        // Quest 2 is not active, and quest 3 has no definition that could give it a type.
        Assert.Equal([1u], journal.GetQuestIdByStatusType(9, QuestStatus.Active));
        journal.Remove("quest 1");
        first.questConditions![0].IsFulFilled = false;
        journal.ProcessByMechanic(7);
        // The number would still fulfil the goal, but the quest has left the journal, so its goals
        // are no longer checked.
        Assert.False(first.questConditions[0].IsFulFilled);
        Assert.Empty(journal.GetQuestIdByStatusType(9, QuestStatus.Active));
        Assert.Equal(QuestStatus.Active, journal.GetStatus(3)); // runs without a definition
    }

    [Fact]
    public void AQuestThatAnotherRulesOutIsNotDone()
    {
        var (first, second) = (Master(1), Master(2));
        foreach (var goal in first.questConditions!.Concat(second.questConditions!))
            goal.IsFulFilled = true;
        journal.Init(new() { [1] = first, [2] = second });
        journal.Add([Data(1, QuestStatus.Active), Data(2, QuestStatus.Active)]);
        // Quest 2 is removed by the callback of quest 1, in the middle of ProcessAll. The pass has
        // to survive this and must not report quest 2, though all its goals are fulfilled.
        journal.RuledOut = 2;
        journal.ProcessAll();
        Assert.Equal(["quest 1"], journal.Done);
    }

    private static BaseQuestData Data(int id, QuestStatus status) => new() { id = (uint)id, questId = $"quest {id}", status = status };

    /// <summary>
    /// Two goals of different types, so no single mechanic completes a quest. isMet sets the flag
    /// of the start requirement directly and leaves the goals alone.
    /// </summary>
    private static Quest Master(int id, bool isMet = false) => new()
    {
        id = (uint)id,
        type = 9,
        requirements = [new Goal { IsFulFilled = isMet }],
        questConditions = [new() { type = 7, operatorType = 4, value = 1 }, new() { type = 8, operatorType = 4, value = 1 }],
    };

    private sealed class Quest : BaseQuestMasterData<Goal, Goal, BaseReward>;

    private sealed class Journal : BaseQuestController<BaseQuestData, Quest, Goal, Goal, BaseReward>
    {
        public readonly List<string> Done = [];

        /// <summary>
        /// Stays 0 unless a test sets it, which matches no quest, as the ids start at 1.
        /// </summary>
        public uint RuledOut;

        public override void OnFulFilled(BaseQuestData data)
        {
            Done.Add(data.questId);
            Remove(RuledOut);
        }
    }

    private sealed class Manager : BaseQuestManager<BaseQuestData, Quest, Goal, Goal, BaseReward>
    {
        public readonly List<uint> Told = [];

        public string Lists => string.Join(" / ", new[] { activeQuestIndices, completedQuestIndices, unlockQuestIndices }.Select(ids => string.Join(' ', ids)));

        protected override void OnActiveQuest(uint id) => Told.Add(id);

        protected override void OnInActiveQuest(uint id) { }
    }
}
