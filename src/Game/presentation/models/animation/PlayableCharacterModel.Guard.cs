namespace Torvane;

// Weapons stay up for a while after a blow, and as long as there is an enemy in view.
public partial class PlayableCharacterModel
{
    private const float GuardSeconds = 5;

    private double _onGuardUntil;

    public bool IsOnGuard => Time.UnscaledNow < _onGuardUntil || HasEnemy;

    private bool HasEnemy =>
        CacheEntity is BaseCharacterEntity character
        && character.TryGetTargetEntity(out DamageableEntity? target)
        && !target.IsHideOrDead()
        && target.IsEnemy(character.GetInfo());

    private void StandOnGuard() => _onGuardUntil = Time.UnscaledNow + GuardSeconds;
}
