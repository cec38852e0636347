namespace Torvane;

/// <summary>A filled bottle or the like; each unit is one gulp.</summary>
public partial class LiquidWithContainerItem : LiquidItem
{
    /// <summary>What is left when it's empty.</summary>
    public string ContainerItemId = "";

    private BaseItem? containerItem;

    public BaseItem? ContainerItem =>
        string.IsNullOrWhiteSpace(ContainerItemId) ? null : containerItem ??= GameInstance.FindItemData(ContainerItemId);
}
