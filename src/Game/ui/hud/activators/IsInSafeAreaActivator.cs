/*
 * Shows its objects while the entity it follows is in a safe area. An entity found among its
 * parents at the start is kept; otherwise it follows the playing character through an event until
 * destroyed.
 */
namespace Torvane;

/// <summary>On a plate it follows whoever the plate belongs to, elsewhere the player.</summary>
public partial class IsInSafeAreaActivator : ControlActivator
{
    private DamageableEntity? _damageableEntity;
    private bool isOwn;

    protected override bool? IsPossible() => _damageableEntity.Exists() ? _damageableEntity.IsInSafeArea : null;

    protected override void OnStarted()
    {
        _damageableEntity = GetInParent<DamageableEntity>();
        isOwn = _damageableEntity is null;
        if (!isOwn)
            return;
        GameInstance.onSetPlayingCharacter += Follow;
        // The event tells only of later changes, so the present character is taken here.
        Follow(GameInstance.PlayingCharacter);
    }

    protected override void OnDestroyed()
    {
        if (isOwn)
            GameInstance.onSetPlayingCharacter -= Follow;
        _damageableEntity = null;
    }

    private void Follow(IPlayerCharacterData? character) => _damageableEntity = character as BasePlayerCharacterEntity;
}
