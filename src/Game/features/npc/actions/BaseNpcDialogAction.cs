namespace Torvane;

/// <summary>Happens when a player gets to a dialog. Who doesn't pass doesn't get there.</summary>
public abstract partial class BaseNpcDialogAction : Definition
{
    public abstract Task<bool> IsPass(IPlayerCharacterData player);

    public abstract Task DoAction(IPlayerCharacterData player);

    protected static void Tell(IPlayerCharacterData player, UITextKeys message)
    {
        if (message != UITextKeys.NONE && player is PlayerCharacterEntity entity)
            GameInstance.ServerGameMessageHandlers?.SendGameMessage(entity.ConnectionId, message);
    }
}
