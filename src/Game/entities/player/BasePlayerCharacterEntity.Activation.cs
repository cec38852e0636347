/*
 * Tells the client how to treat this character when it is targeted. The owner can't activate or
 * attack himself, and others may attack only if he is neither hidden nor dead and can be hurt by
 * their character.
 */
namespace Torvane;

/// <summary>What other players can do with the character.</summary>
public abstract partial class BasePlayerCharacterEntity
{
    public virtual float GetActivatableDistance() => CurrentGameInstance.conversationDistance;

    public virtual bool ShouldClearTargetAfterActivated() => false;

    public virtual bool ShouldBeAttackTarget() =>
        !IsOwnerClient && !this.IsHideOrDead() && GameInstance.PlayingCharacterEntity is { } player && CanReceiveDamageFrom(player.GetInfo());

    public virtual bool ShouldNotActivateAfterFollowed() => true;

    public virtual bool CanActivate() => !IsOwnerClient;

    public virtual void OnActivate() => ClientGenericActions.ActivatePlayer(this);
}
