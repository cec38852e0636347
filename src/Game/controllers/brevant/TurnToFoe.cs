using Engine.Pictures;

namespace Torvane;

/// <summary>Whoever begins to aim in a fight sees his enemy, wherever the camera looked until then.</summary>
internal sealed class TurnToFoe
{
    private const double Duration = 0.35;
    private const float Speed = 14;

    private BaseCharacterEntity? _foe;
    private double _until;

    public bool IsUnderWay => _foe is not null && Time.Now < _until;

    public void Begin(BaseCharacterEntity? foe) => (_foe, _until) = (foe, Time.Now + Duration);

    // The cross isn't in the middle of the picture, and the camera moves as it turns: so it comes nearer frame by frame.
    public void Update(Camera lens, WUQFollowCameraControls view, AimWeaponAbility? ability)
    {
        if (!IsUnderWay || !_foe.Exists() || _foe.IsHideOrDead() || ability is null)
        {
            _foe = null;
            return;
        }
        lens.ViewportToRay(new Vector2(ability.ViewPointRay.X, ability.ViewPointRay.Y), out var origin, out var direction);
        var wanted = Angles.ToEuler(Angles.LookRotation((_foe.OpponentAimTransform.Position - origin).Normalized()));
        var now = Angles.ToEuler(Angles.LookRotation(direction));
        var share = MathF.Min(Time.Delta * Speed, 1);
        view.xRotation += Angles.Difference(now.X, wanted.X) * share;
        view.yRotation += Angles.Difference(now.Y, wanted.Y) * share;
    }
}
