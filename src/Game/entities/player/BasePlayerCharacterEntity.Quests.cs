using Engine.Widgets;

namespace Torvane;

// What the server counts towards the player's quests.
public abstract partial class BasePlayerCharacterEntity
{
    /// <summary>With the monster and how many.</summary>
    public static event Action<BaseMonsterCharacterEntity, int>? KillMonster;

    private readonly Dictionary<int, CharacterQuest> _doneWithFriends = [];

    public virtual void OnKillMonster(BaseMonsterCharacterEntity? monsterCharacterEntity)
    {
        if (!IsServer || !monsterCharacterEntity.Exists())
            return;
        KillMonster?.Invoke(monsterCharacterEntity, 1);
        CountForQuests(quest => quest.AddKillMonster(monsterCharacterEntity, 1));
        CountWithFriends(monsterCharacterEntity);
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

    /// <summary>Friends beside him find one, too, until their own quests have enough of it, and hear who has what can be worn.</summary>
    public virtual void OnItemFound(int itemId, int amount)
    {
        if (!IsServer || PartyId == 0)
            return;
        foreach (var member in FindParty())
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
        var share = Math.Min(amount, CountMissing(itemId));
        if (share < 1 || this.IncreasingItemsWillOverwhelming(itemId, share))
            return;
        this.IncreaseItems(CharacterItem.Create(itemId, 1, share));
        this.FillEmptySlots();
        GameInstance.ServerGameMessageHandlers?.NotifyRewardItem(ConnectionId, type, itemId, share);
    }

    /// <summary>How many more his quests ask for.</summary>
    internal int CountMissing(int itemId)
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

    // Friends seldom take their quests in the same minute: what they have killed together since the first took his counts for the next, too.
    private void CountWithFriends(BaseMonsterCharacterEntity monster)
    {
        if (PartyId == 0)
            return;
        var counted = new HashSet<int>();
        foreach (var entry in FindParty().Where(friend => friend != this).SelectMany(friend => friend.Quests))
        {
            if (entry.isComplete || entry.GetQuest() is not { } quest || !IsToCome(quest) || !counted.Add(quest.DataId))
                continue;
            if (!_doneWithFriends.TryGetValue(quest.DataId, out var done))
                _doneWithFriends[quest.DataId] = done = CharacterQuest.Create(quest.DataId, entry.randomTasksIndex);
            done.AddKillMonster(monster, 1);
        }
    }

    private bool IsToCome(Quest quest) =>
        this.IndexOfQuest(quest.DataId) is var index && (index < 0 || Quests[index].isComplete && quest.repeatType != QuestRepeatType.None);

    private void TakeOverKills(CharacterQuest entry, QuestTask[] tasks)
    {
        _doneWithFriends.Remove(entry.dataId, out var withFriends);
        var isOnce = entry.GetQuest() is { repeatType: QuestRepeatType.None };
        foreach (var task in tasks)
        {
            if (task is not { taskType: QuestTaskType.KillMonster, monsterCharacterAmount: { monster: { } monster, amount: var amount } })
                continue;
            var count = isOnce && amount == 1 && SlainChiefs.Has(this, monster) ? 1 : Math.Min(withFriends?.CountObjectives(monster.DataId) ?? 0, amount);
            if (count > 0)
                entry.ObjectiveCompleted[monster.DataId] = count;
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
