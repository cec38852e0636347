namespace Torvane;

/// <summary>What the player crafts without a station.</summary>
public partial class PlayerCharacterCraftingComponent : BaseNetworkedGameEntityComponent<BasePlayerCharacterEntity>
{
}
