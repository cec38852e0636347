namespace Torvane;

public partial class PlayerCharacterEntity : BasePlayerCharacterEntity
{
    /// <summary>What another player touches to meet this one.</summary>
    [Authored]
    protected ClickWorldSpace? clickWorldSpace;

    public ClickWorldSpace? ClickWorldSpace => clickWorldSpace;
}
