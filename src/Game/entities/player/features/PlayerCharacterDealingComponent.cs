namespace Torvane;

/// <summary>How far the player has come in a trade with another.</summary>
public partial class PlayerCharacterDealingComponent : BaseNetworkedGameEntityComponent<BasePlayerCharacterEntity>
{
    public DealingState DealingState { get; private set; }
}
