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
