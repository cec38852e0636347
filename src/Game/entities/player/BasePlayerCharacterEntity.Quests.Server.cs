/*
 * Changes the player's quest list when a quest is taken, tracked, given up or completed, and moves
 * the items, currencies and points that go with it. The methods find an entry by the quest's data
 * id, mostly through TryFindQuest. AcceptQuest clears away conflicting quests, prepares the new
 * entry, puts it into the list and then brings monsters back for its tasks. CompleteQuest checks
 * everything first, marks the entry, and only then takes and gives.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

// How quests are taken, given up and rewarded. Whoever calls this knows that the player may.
public abstract partial class BasePlayerCharacterEntity
{
    private const int Sheaf = 100; // arrows

    public virtual void ChangeQuestTracking(int questDataId, bool isTracking)
    {
        if (!TryFindQuest(questDataId, out _, out var index))
            return;
        var entry = Quests[index];
        entry.isTracking = isTracking;
        // The list learns of a changed entry only through its setter, so the entry has to be
        // written back.
        Quests[index] = entry;
    }

    /// <summary>A quest starts afresh, also one that is taken again.</summary>
    public virtual void AcceptQuest(int questDataId)
    {
        if (!GameInstance.Quests.TryGetValue(questDataId, out var quest))
            return;
        // These go by the rules of AbandonQuest: the cost for cancelling is taken, and a quest
        // that is already complete stays in the list.
        foreach (var other in quest.abandonQuests)
            AbandonQuest(other.DataId);
        // Only now: what was given up has left the list.
        var index = this.IndexOfQuest(questDataId);
        var entry = CharacterQuest.Create(quest);
        var tasks = quest.GetTasks(entry.randomTasksIndex);
        // Done before the entry enters the list, so that it arrives there with these kills already
        // counted.
        CountSlainChiefs(entry, tasks);
        if (index >= 0)
            Quests[index] = entry;
        else
            Quests.Add(entry);
        BringBackFoes(tasks);
    }

    // Who has cleared a place on his way to the work doesn't wait there for the next ones. Chiefs take their time.
    private void BringBackFoes(QuestTask[] tasks)
    {
        foreach (var task in tasks)
        {
            if (task.taskType == QuestTaskType.CollectItem && task.areas is { Length: > 0 } places)
                BringBackGuards(places);
            // A collecting task ends here; only a killing task with a monster set goes on to the
            // spawn areas.
            if (task is not { taskType: QuestTaskType.KillMonster, monsterCharacterAmount.monster: { } wanted })
                continue;
            foreach (var area in Scenes.FindAll<MonsterSpawnArea>())
            {
                // One fitting kind that is no boss is enough. An area with a boss and wanted
                // wolves is brought back for the wolves; one where only the boss fits is left
                // alone.
                if (area.Kinds.Any(kind => !kind.IsBoss && kind.CharacterDatabase.CountsAs(wanted)))
                    area.BringBack(Id);
            }
        }
    }

    private void BringBackGuards(string[] places)
    {
        foreach (var place in Scenes.FindAll<ItemDropSpawnArea>())
        {
            // The place must be named in the task, letter for letter, and its template must have a
            // GuardedWithin above 0, which becomes the reach. With a reach of 20, a spawn area 15
            // away is brought back and one exactly 20 away is not.
            if (place.entityTemplate is not { GuardedWithin: > 0 and var reach } || !places.Contains(place.GameObject.Name))
                continue;
            foreach (var area in Scenes.FindAll<MonsterSpawnArea>())
            {
                if (Vector3.Distance(area.Transform.Position, place.Transform.Position) < reach)
                    area.BringBack(Id);
            }
        }
    }

    public virtual void AbandonQuest(int questDataId)
    {
        // The owner's request leads straight here, so the conditions are checked in this place. At
        // a cost of 50, 49 gold leaves the quest as it is and 50 is enough.
        if (!TryFindQuest(questDataId, out var quest, out var index) || Quests[index].isComplete || Gold < quest.CostForCancel)
            return;
        Quests.RemoveAt(index);
        DecreaseCurrencies(quest.CostForCancel, 1, RewardGivenType.Quest);
    }

    public virtual bool CompleteQuest(int questDataId, byte selectedRewardIndex)
    {
        if (!TryFindQuest(questDataId, out var quest, out var index))
            return false;
        var entry = Quests[index];
        // Asked here again although CompleteQuestRpc has looked, because other callers may come
        // without that check.
        if (entry.isComplete || !entry.IsAllTasksDone(this, out _))
            return false;
        // The items are made before the entry is marked, so a wrong reward index leaves the quest
        // open and the player can choose again.
        if (!quest.TryMakeRewardItems(selectedRewardIndex, out var items))
        {
            GameInstance.ServerGameMessageHandlers?.SendGameMessage(ConnectionId, UITextKeys.UI_ERROR_INVALID_ITEM_INDEX);
            return false;
        }

        // Done before anything is given, because a new level or an error on the way must not open it again.
        entry.isComplete = true;
        entry.completeTime = Time.UnixSeconds;
        Quests[index] = entry;
        // Lasts until the method ends, so it spans the handing in as well as all rewards.
        using var logged = InventoryLog.Within(nameof(CompleteQuest));
        // Uses the index kept in the entry, so that the tasks are the ones this player was given.
        // Handing in before receiving can free room for the rewards.
        HandIn(quest.GetTasks(entry.randomTasksIndex));
        Receive(quest, items);
        this.FillEmptySlots();
        // The resets in here must come before the points are added below, or they would work on
        // the new points too.
        Change(quest);
        var reward = CurrentGameplayRule.MakeQuestReward(quest);
        RewardExp(reward.exp, 1, RewardGivenType.Quest, 1, 1);
        RewardGold(reward.gold, 1, RewardGivenType.Quest, 1, 1);
        RewardCurrencies(reward.currencies, 1, RewardGivenType.Quest, 1, 1);
        StatPoint += quest.rewardStatPoints;
        SkillPoint += quest.rewardSkillPoints;
        return true;
    }

    private bool TryFindQuest(int questDataId, [NotNullWhen(true)] out Quest? quest, out int index)
    {
        // An unknown quest gives index -1, just like one that isn't in the list. In the second
        // case quest is set although the result is false.
        index = GameInstance.Quests.TryGetValue(questDataId, out quest) ? this.IndexOfQuest(questDataId) : -1;
        return quest is not null && index >= 0;
    }

    private void HandIn(QuestTask[] tasks)
    {
        foreach (var task in tasks)
        {
            // Tasks without an item, or with doNotDecreaseItemsOnQuestComplete, take nothing.
            if (task is { taskType: QuestTaskType.CollectItem, doNotDecreaseItemsOnQuestComplete: false, itemAmount.item: { } item })
                this.DecreaseItems(item.DataId, task.itemAmount.amount);
        }
    }

    private void Receive(Quest quest, List<ItemAmount> items)
    {
        foreach (var (item, amount) in items.Where(reward => reward.item.Exists() && reward.amount > 0).Select(reward => (reward.item!, reward.amount)))
        {
            Give(item, amount);
            // Counted for the weapon's own ammo type and tier: with 99 fitting ones he gets a full
            // 100 more, with 100 he gets none.
            if (item.FindAmmo() is IAmmoItem ammo && this.CountAmmos(ammo.AmmoType, item.Tier) < Sheaf)
                Give((BaseItem)ammo, Sheaf); // those of his old bow may not fit
        }

        void Give(BaseItem item, int amount)
        {
            this.IncreaseItems(quest.MakeReward(item, amount));
            GameInstance.ServerGameMessageHandlers?.NotifyRewardItem(ConnectionId, RewardGivenType.Quest, item.DataId, amount);
        }
    }

    private void Change(Quest quest)
    {
        // Both resets run while DataId still names the old class.
        if (quest.resetAttributes)
            this.ResetAttributes();
        if (quest.resetSkills)
            this.ResetSkills();
        if (quest.changeCharacterClass.Exists())
            DataId = quest.changeCharacterClass.DataId;
        if (quest.changeCharacterFaction.Exists())
            FactionId = quest.changeCharacterFaction.DataId;
    }
}
