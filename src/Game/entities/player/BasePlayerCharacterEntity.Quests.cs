using Engine.Widgets;

namespace Torvane;

// What the server counts towards the player's quests.
public abstract partial class BasePlayerCharacterEntity
{
    /// <summary>With the monster and how many.</summary>
    public static event Action<BaseMonsterCharacterEntity, int>? KillMonster;

    public virtual void OnKillMonster(BaseMonsterCharacterEntity? monsterCharacterEntity)
    {
        if (!IsServer || !monsterCharacterEntity.Exists())
            return;
        KillMonster?.Invoke(monsterCharacterEntity, 1);
        CountForQuests(quest => quest.AddKillMonster(monsterCharacterEntity, 1));
        if (monsterCharacterEntity.IsBoss)
            SlainChiefs.Note(this, monsterCharacterEntity.CharacterDatabase);
    }

    public virtual void OnHarvestDone(Harvestable? harvestable)
    {
        if (IsServer && harvestable.Exists())
            CountForQuests(quest => quest.TryAddHarvestable(harvestable.DataId, 1));
    }

    /// <summary>The currency is the one that the craft earned.</summary>
    public virtual void OnCraftDone(BaseItem? baseItem, int amount, string currencyId)
    {
        if (IsServer && baseItem.Exists() && amount > 0)
            CountForQuests(quest => quest.TryAddCraft(baseItem, amount, currencyId));
    }

    /// <summary>
    /// Friends beside him find one, too, until their own quests have enough of it, and hear who has what can be worn. So do those who have
    /// fallen there: they have fought for it.
    /// </summary>
    public virtual void OnItemFound(int itemId, int amount)
    {
        if (!IsServer || PartyId == 0)
            return;
        foreach (var member in FindParty(withFallen: true))
        {
            if (member == this || !IsBeside(member, CurrentGameInstance.partyShareItemDistance))
                continue;
            member.TakeWhatIsMissing(itemId, amount, RewardGivenType.PartyShare);
            if (GameInstance.Items.GetValueOrDefault(itemId) is { } thing and IEquipmentItem)
                GameInstance.ServerChatHandlers?.SystemDirectMessage(member.ConnectionId, MakeNewsOf(thing));
        }
    }

    private ChatMessage MakeNewsOf(BaseItem found) => new()
    {
        channel = ChatChannel.System,
        message = TextFormat.Format(ServerSentences.IsTaken, Markup.Neutralize(CharacterName), found.DefaultTitle),
        sendByServer = true,
    };

    /// <summary>What others have found beside him, or he has helped to kill for.</summary>
    internal void TakeWhatIsMissing(int itemId, int amount, RewardGivenType type)
    {
        var share = Math.Min(amount, CountWanted(itemId));
        if (share < 1 || this.IncreasingItemsWillOverwhelming(itemId, share))
            return;
        this.IncreaseItems(CharacterItem.Create(itemId, 1, share));
        this.FillEmptySlots();
        GameInstance.ServerGameMessageHandlers?.NotifyRewardItem(ConnectionId, type, itemId, share);
    }

    /// <summary>How many more his quests ask for, or the house that he may build.</summary>
    internal int CountMissing(int itemId) => Math.Max(CountMissingForQuests(itemId), HouseNeeds.Count(this, itemId));

    /// <summary>Also of what nobody has asked for yet. That takes a look at all quests, so it is only for the moment in which something is found.</summary>
    internal int CountWanted(int itemId) => Math.Max(CountMissing(itemId), CountMissingToShow(itemId));

    // What somebody will only want to see counts before he has asked, too. Or a friend who came for it would have to win it again.
    private int CountMissingToShow(int itemId)
    {
        foreach (var (id, quest) in GameInstance.Quests)
        {
            foreach (var task in quest.randomTasks.SelectMany(choice => choice.tasks ?? []))
            {
                if (task.taskType == QuestTaskType.CollectItem && task.doneByOwning is { } thing && thing.DataId == itemId && task.itemAmount.item == thing)
                    return this.OwnsOneLike(thing) || Quests.Any(entry => entry.dataId == id && entry.isComplete) ? 0 : 1;
            }
        }
        return 0;
    }

    private int CountMissingForQuests(int itemId)
    {
        var wanted = 0;
        foreach (var entry in Quests)
        {
            if (entry.isComplete || entry.GetQuest() is not { } quest)
                continue;
            foreach (var task in quest.GetTasks(entry.randomTasksIndex))
            {
                if (task.taskType == QuestTaskType.CollectItem && task.itemAmount.item?.DataId == itemId)
                    wanted += task.itemAmount.amount;
            }
        }
        return wanted == 0 ? 0 : wanted - this.CountNonEquipItems(itemId);
    }

    /// <summary>Whether one of his quests still asks for it, or for what it may leave.</summary>
    internal bool IsSentFor(BaseGameEntity thing)
    {
        for (var i = 0; i < Quests.Count; i++)
        {
            if (Quests[i] is not { isComplete: false } entry || entry.GetQuest() is not { } quest)
                continue;
            var tasks = quest.GetTasks(entry.randomTasksIndex);
            for (var j = 0; j < tasks.Length; j++)
            {
                if (!tasks[j].IsAbout(thing))
                    continue;
                entry.GetProgress(this, j, out var isDone);
                if (!isDone)
                    return true;
            }
        }
        return false;
    }

    // A chief needn't fall twice. All else is still to be done, whatever friends have killed before.
    private void CountSlainChiefs(CharacterQuest entry, QuestTask[] tasks)
    {
        if (entry.GetQuest() is not { repeatType: QuestRepeatType.None })
            return;
        foreach (var task in tasks)
        {
            if (task is { taskType: QuestTaskType.KillMonster, monsterCharacterAmount: { monster: { } monster, amount: 1 } } && SlainChiefs.Has(this, monster))
                entry.ObjectiveCompleted[monster.DataId] = 1;
        }
    }

    private void CountForQuests(Predicate<CharacterQuest> counts)
    {
        for (var i = 0; i < Quests.Count; i++)
        {
            var quest = Quests[i];
            if (!quest.IsAllTasksDone(this, out _) && counts(quest))
                Quests[i] = quest;
        }
    }
}
