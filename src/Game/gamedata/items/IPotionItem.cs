namespace Torvane;

public partial interface IPotionItem : IUsableItem
{
    Buff Buff { get; }

    /// <summary>When the automatic use of potions may take it.</summary>
    List<ConditionType> AutoUseKey { get; }
}
