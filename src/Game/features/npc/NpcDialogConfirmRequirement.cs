namespace Torvane;

/// <summary>What a way or a place to come back to costs, and when it's open.</summary>
public partial struct NpcDialogConfirmRequirement
{
    public int gold;
    public int level;

    /// <summary>The last level that may; 0 is none.</summary>
    public int maxLevel;

    public CurrencyAmount[]? currencyAmounts;
    public ItemAmount[]? itemAmounts;
    public bool needGuild;
    public bool checkDay;
    public DayOfWeek dayOfWeek;
    public bool checkHour;
    public int hour;
    public bool checkMapRules;

    /// <summary>Whether there is anything to show.</summary>
    public readonly bool HasConfirmConditions() =>
        gold > 0 || level > 0 || currencyAmounts is { Length: > 0 } || itemAmounts is { Length: > 0 } || checkDay || checkHour;
}
