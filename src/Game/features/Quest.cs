namespace Torvane;

/// <summary>What a character has to do, who may take it on, and what it gives.</summary>
public partial class Quest : BaseGameData
{
    public static readonly QuestTask[] EmptyTasks = [];

    public QuestRequirement requirement;

    /// <summary>Whoever takes the quest gets one of these sets.</summary>
    public QuestTasks[] randomTasks = [];

    /// <summary>Given up when this one is taken.</summary>
    public Quest[] abandonQuests = [];

    public bool resetAttributes;
    public bool resetSkills;
    public PlayerCharacter? changeCharacterClass;
    public Faction? changeCharacterFaction;
    public int rewardExp;
    public int rewardGold;
    public int rewardStatPoints;
    public int rewardSkillPoints;
    public CurrencyAmount[] rewardCurrencies = [];
    public ItemAmount[] rewardItems = [];

    /// <summary>The player chooses one of them.</summary>
    public ItemAmount[] selectableRewardItems = [];

    public ItemRandomByWeight[] randomRewardItems = [];
    public QuestRepeatType repeatType;

    /// <summary>Who looks for the way on through the land is led to whoever has it for him.</summary>
    public bool isStory;

    public bool isCanQuickCancel;

    /// <summary>Gold for giving it up.</summary>
    public int costForCancel;

    /// <summary>What it counts, known once the objectives are.</summary>
    public QuestTaskType MainTask;

    public LaterDescription[] laterDescriptions = [];

    private HashSet<int>? _cacheObjectiveIds;
    private Dictionary<Currency, int>? _cacheRewardCurrencies;

    public bool IsCanQuickCancel => isCanQuickCancel;

    public int CostForCancel => costForCancel;

    /// <summary>Everything that its tasks count, by data id; 0 stands for anything.</summary>
    public HashSet<int> CacheObjectiveIds => _cacheObjectiveIds ??= FindObjectives();

    public Dictionary<Currency, int> CacheRewardCurrencies => _cacheRewardCurrencies ??= GameDataHelpers.CombineCurrencies(rewardCurrencies);

    public string DescribeTo(IPlayerCharacterData? listener) => LaterDescription.Find(laterDescriptions, listener) ?? Description;

    public QuestTask[] GetTasks(int index)
    {
        if (randomTasks.Length == 0)
            return EmptyTasks;
        return randomTasks[index >= 0 && index < randomTasks.Length ? index : 0].tasks ?? EmptyTasks;
    }

    /// <summary>Nobody is ever sent to somebody else for a quest.</summary>
    public bool HaveToTalkToNpc(
        IPlayerCharacterData character, NpcEntity npcEntity, out int taskIndex, out BaseNpcDialog? dialog, out bool completeAfterTalked)
    {
        (taskIndex, dialog, completeAfterTalked) = (-1, null, false);
        return false;
    }

    /// <summary>A reward of nothing is a slip of the pen.</summary>
    public override bool Validate()
    {
        var hasChanged = false;
        for (var i = 0; i < rewardCurrencies.Length; i++)
            Raise("Reward Currencies", i, "amount", ref rewardCurrencies[i].amount);
        for (var i = 0; i < rewardItems.Length; i++)
            Raise("Reward Items", i, "amount", ref rewardItems[i].amount);
        for (var i = 0; i < selectableRewardItems.Length; i++)
            Raise("Selectable Reward Items", i, "amount", ref selectableRewardItems[i].amount);
        for (var i = 0; i < randomRewardItems.Length; i++)
            Raise("Random Reward Items", i, "max amount", ref randomRewardItems[i].maxAmount);
        return hasChanged;

        void Raise(string list, int index, string what, ref int amount)
        {
            if (amount >= 1)
                return;
            Log.Warning($"[Quest] {list} [{index}], {what} is {amount} will be changed to 1 (Minimum Value)");
            amount = 1;
            hasChanged = true;
        }
    }

    private HashSet<int> FindObjectives()
    {
        var ids = new HashSet<int>();
        foreach (var task in randomTasks.SelectMany(set => set.tasks ?? EmptyTasks))
        {
            switch (task.taskType)
            {
                case QuestTaskType.KillMonster:
                    if (task.monsterCharacterAmount is { amount: >= 1, monster: { } monster })
                        ids.Add(monster.DataId);
                    break;
                case QuestTaskType.Harvest:
                    ids.Add(task is { Value: >= 1, Harvestable: { } harvestable } ? harvestable.DataId : 0);
                    break;
                case QuestTaskType.Crafting:
                    ids.Add(task is { Value: >= 1, CraftItem: { } item } ? item.DataId : 0);
                    break;
                default:
                    continue;
            }
            MainTask = task.taskType;
        }
        return ids;
    }
}
