namespace Torvane;

public abstract partial class BaseCraftFormula : BaseGameData
{
    /// <summary>All that offer the formula: 0 for the game itself, or the hash of a workbench's template.</summary>
    [RunTime] public HashSet<int> SourceIds = [];
}
