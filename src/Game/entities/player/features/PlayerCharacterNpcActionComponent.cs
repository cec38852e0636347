namespace Torvane;

/// <summary>What the player has to do with the people of the world.</summary>
public partial class PlayerCharacterNpcActionComponent : BaseNetworkedGameEntityComponent<BasePlayerCharacterEntity>
{
    /// <summary>Whether a merchant is listening.</summary>
    public bool AccessingNpcShopDialog => false;

    public void ClearNpcDialogData() { }
}
