using Brevant;

namespace Torvane;

/// <summary>
/// Something is to be gathered or hunted. The last four states of such a step are always the same: the quest, the way, the
/// work, the end; there may be some words before.
/// </summary>
public abstract partial class SearchTutorial<TState>(TutorialPanel tutorialPanel, TutorialType tutorialType, params string[] names)
    : MainTutorial<TState>(tutorialPanel, tutorialType) where TState : struct, Enum
{
    private const double BetweenLooks = 1; // it's asked each frame
    private const float FirstWords = 1.5f; // seconds

    // Whoever has met a single wolf still wants his breakfast, and has something to learn from deer.
    private const int Step = 2;

    private double nextLook;
    private bool isOutgrown;

    /// <summary>Whoever has fought such beasts before is asked for them, but nobody tells him how it's done.</summary>
    private bool IsPractised => IsEachTask(task => task.taskType == QuestTaskType.KillMonster
        && task.monsterCharacterAmount.monster is { } prey && FoundOut.Knows(prey.Id));

    /// <summary>Nobody sends a hunter of wolves for chickens, or a woodcutter for his first tree.</summary>
    protected override bool IsOutgrown
    {
        get
        {
            if (Time.Now >= nextLook)
                (nextLook, isOutgrown) = (Time.Now + BetweenLooks, IsEachTask(IsOutgrownBy));
            return isOutgrown;
        }
    }

    protected override void AddStates()
    {
        var (given, shown, work) = (states[^4], states[^3], states[^2]);
        if (!FirstState.Equals(given))
            On(FirstState, () => Say(FirstState, () => state.Change(given)));
        On(given, () =>
        {
            var isTaken = false;
            // Whoever has the task already may have done half of it.
            if (Quests.GetCharacterQuest(Quest) is { isComplete: false })
            {
                GoOn();
                return;
            }
            TakeOnceHeard().Forget(EndLessons);
            Say(given, GoOn);

            void GoOn()
            {
                Take();
                state.Change(shown);
            }

            void Take()
            {
                if (isTaken)
                    return;
                isTaken = true;
                Accept();
                SaveTutorialState(shown);
            }

            // Whoever turns to somebody else just then would find work on his list that nobody has asked him for.
            async Task TakeOnceHeard()
            {
                var left = UntilLeft;
                for (var heard = 0f; heard < FirstWords;)
                {
                    await Wait.Frames(1, left);
                    heard += DialogueSystemPopup.IsSeen ? Time.Delta : 0;
                }
                Take();
            }
        });
        On(shown, () =>
        {
            if (IsPractised)
                Lead();
            else
                Say(shown, () => TakeTool(Lead).Forget(EndLessons));
        });
        On(work, () => Say(work, () =>
        {
            TakeToolAtWork().Forget(EndLessons);
            FinishQuest(End).Forget(EndLessons);
        }));

        void Lead()
        {
            ShowWay().Forget(EndLessons);
            state.Change(work);
        }
    }

    private bool IsEachTask(Predicate<QuestTask> isKnown) => Quest?.GetTasks(0) is { Length: > 0 } tasks && Array.TrueForAll(tasks, isKnown);

    private static bool IsOutgrownBy(QuestTask task) => task.taskType switch
    {
        QuestTaskType.KillMonster => task.monsterCharacterAmount is { monster: { } prey, amount: var amount } && (HasFoughtStronger(prey) || HasHunted(prey, amount)),
        QuestTaskType.Harvest => task.Harvestable is { } plant && FoundOut.Knows(plant.Id),
        _ => false,
    };

    // For somebody else, who wanted as many or what they leave.
    private static bool HasHunted(MonsterCharacter prey, int amount) =>
        FoundOut.Knows(prey.Id)
        && GameInstance.PlayingCharacter is { } player
        && player.Quests.Any(entry => (entry.isComplete || entry.IsAllTasksDone(player, out _))
            && Array.Exists(entry.GetQuest()?.GetTasks(entry.randomTasksIndex) ?? Quest.EmptyTasks, task => task.taskType switch
            {
                QuestTaskType.KillMonster => task.monsterCharacterAmount.monster == prey && task.monsterCharacterAmount.amount >= amount,
                QuestTaskType.CollectItem => task.itemAmount.item is { } item && task.itemAmount.amount >= amount && prey.ItemDropManager.MayGive(item),
                _ => false,
            }));

    private static bool HasFoughtStronger(MonsterCharacter prey) =>
        GameInstance.MonsterCharacters.Values.Any(beast => beast.DefaultLevel > prey.DefaultLevel + Step && FoundOut.Knows(beast.Id));

    private async Task ShowWay()
    {
        // Whoever has lost his tool needs another one first.
        if (ToolId is { } id && GameInstance.Items.GetValueOrDefault(BaseGameData.MakeDataId(id)) is { } tool && Materials.IsMadeAtFire(tool))
        {
            await LeadToFire(tool, () => HasOneLike(tool));
            CloseUI();
        }
        foreach (var name in names)
            await AddNavigatorByobjectName(name);
    }
}
