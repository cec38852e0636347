namespace Torvane;

/// <summary>Whoever begins to aim in a fight sees his enemy, wherever the camera looked until then.</summary>
public partial class BrevantCharacterController
{
    private const double TurningDuration = 0.35;
    private const float TurningSpeed = 14;

    private BaseCharacterEntity? _foeToSee;
    private double _turningUntil;

    private bool IsViewTurningToFoe => _foeToSee is not null && Time.Now < _turningUntil;

    // Whom the player has chosen, or else who bites.
    private void LookAtFoe()
    {
        _foeToSee = FindChosen() ?? FindFighter(EnemyEntityDetector.detectingRadius);
        if (_foeToSee is null)
            return;
        SelectedEntity = _foeToSee;
        _turningUntil = Time.Now + TurningDuration;
    }

    // The cross isn't in the middle of the picture, and the camera moves as it turns: so it comes nearer frame by frame.
    private void TurnViewToFoe()
    {
        if (!IsViewTurningToFoe || !_foeToSee.Exists() || _foeToSee.IsHideOrDead() || FindAimAbility() is not { } ability)
        {
            _foeToSee = null;
            return;
        }
        CacheGameplayCameraController.Camera!.ViewportToRay(new Vector2(ability.ViewPointRay.X, ability.ViewPointRay.Y), out var origin, out var direction);
        var wanted = Angles.ToEuler(Angles.LookRotation((_foeToSee.OpponentAimTransform.Position - origin).Normalized()));
        var now = Angles.ToEuler(Angles.LookRotation(direction));
        var share = MathF.Min(Time.Delta * TurningSpeed, 1);
        FollowCamera!.xRotation += Angles.Difference(now.X, wanted.X) * share;
        FollowCamera.yRotation += Angles.Difference(now.Y, wanted.Y) * share;
    }
}
