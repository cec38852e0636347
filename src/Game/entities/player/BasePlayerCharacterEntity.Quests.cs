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

    /// <summary>Friends beside him find one, too, until their own quests have enough of it.</summary>
    public virtual void OnItemFound(int itemId, int amount)
    {
        if (!IsServer || PartyId == 0)
            return;
        foreach (var member in FindParty())
        {
            if (member == this || !IsBeside(member, CurrentGameInstance.partyShareItemDistance))
                continue;
            var share = Math.Min(amount, member.CountMissing(itemId));
            if (share < 1 || member.IncreasingItemsWillOverwhelming(itemId, share))
                continue;
            member.IncreaseItems(CharacterItem.Create(itemId, 1, share));
            member.FillEmptySlots();
            GameInstance.ServerGameMessageHandlers?.NotifyRewardItem(member.ConnectionId, RewardGivenType.PartyShare, itemId, share);
        }
    }

    // How many more his quests ask for.
    private int CountMissing(int itemId)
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
