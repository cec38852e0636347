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
    public bool isCanQuickCancel;

    /// <summary>Gold for giving it up.</summary>
    public int costForCancel;

    /// <summary>What it counts, known once the objectives are.</summary>
    public QuestTaskType MainTask;

    private HashSet<int>? _cacheObjectiveIds;
    private Dictionary<Currency, int>? _cacheRewardCurrencies;

    public bool IsCanQuickCancel => isCanQuickCancel;

    public int CostForCancel => costForCancel;

    /// <summary>Everything that its tasks count, by data id; 0 stands for anything.</summary>
    public HashSet<int> CacheObjectiveIds => _cacheObjectiveIds ??= FindObjectives();

    public Dictionary<Currency, int> CacheRewardCurrencies => _cacheRewardCurrencies ??= GameDataHelpers.CombineCurrencies(rewardCurrencies);

    public QuestTask[] GetTasks(int index)
    {
        if (randomTasks.Length == 0)
            return EmptyTasks;
        return randomTasks[index >= 0 && index < randomTasks.Length ? index : 0].tasks ?? EmptyTasks;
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
