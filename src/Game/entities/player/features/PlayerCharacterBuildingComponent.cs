namespace Torvane;

/// <summary>What the player builds.</summary>
public partial class PlayerCharacterBuildingComponent : BaseNetworkedGameEntityComponent<BasePlayerCharacterEntity>
{
}
