namespace Torvane;

/// <summary>Who may take a quest.</summary>
public partial struct QuestRequirement
{
    public PlayerCharacter? character;
    public Faction? faction;
    public int minLevel;

    /// <summary>The first level that is too high; 0 is none.</summary>
    public int maxLevel;

    /// <summary>Hours until it can be taken again.</summary>
    public int timeLoopHour;

    public Quest[]? completedQuests;
}
