namespace Torvane;

public abstract partial class BasePlayerCharacterEntity
{
    /// <summary>Who is near enough to hear what he says.</summary>
    public List<BasePlayerCharacterEntity> FindListeners()
    {
        var game = GameInstance.Singleton;
        return FindEntities<BasePlayerCharacterEntity>(game.localChatDistance, false, true, true, true, 1 << game.playerLayer | 1 << game.playingLayer);
    }
}
