namespace Torvane;

/// <summary>What the player has to do with the people of the world.</summary>
public partial class PlayerCharacterNpcActionComponent : BaseNetworkedGameEntityComponent<BasePlayerCharacterEntity>
{
    public void ClearNpcDialogData() { }
}
