namespace Torvane;

/// <summary>One thing to do for a quest. Its type says which fields matter.</summary>
public partial struct QuestTask
{
    public QuestTaskType taskType;
    public MonsterCharacterAmount monsterCharacterAmount;
    public ItemAmount itemAmount;
    public bool doNotDecreaseItemsOnQuestComplete;
    public NpcEntity? npcEntity;
    public BaseNpcDialog? talkToNpcDialog;

    /// <summary>The talk is the end of the quest.</summary>
    public bool completeAfterTalked;

    public Harvestable? Harvestable;
    public BaseItem? CraftItem;
    public int Value;

    /// <summary>Names of the areas that whoever gives the quest speaks of. What is found elsewhere counts, too.</summary>
    public string[]? areas;

    /// <summary>No sign leads there before it's in sight: the quest's words do.</summary>
    public bool isRiddle;

    /// <summary>Nobody has to make or fetch anything for what he has.</summary>
    public BaseItem? doneByOwning;

    public BaseCustomQuestTask? customQuestTask;
    public bool useCustomDescription;
    public string? defaultDescription;
    public LanguageData[]? languageSpecificDescriptions;
    public bool useCustomCompletedDescription;
    public string? defaultCompletedDescription;
    public LanguageData[]? languageSpecificCompletedDescriptions;

    public readonly string CustomDescription => Language.GetText(languageSpecificDescriptions, defaultDescription ?? "");

    /// <summary>What it's called where it has words of its own: these without their count.</summary>
    public readonly string? OwnName => useCustomDescription ? CustomDescription.Replace("{1} / {2}", "").Trim() : null;

    public readonly string CustomCompletedDescription => Language.GetText(languageSpecificCompletedDescriptions, defaultCompletedDescription ?? "");

    public readonly bool EndsWithTalk => taskType == QuestTaskType.TalkToNpc && completeAfterTalked;
}
