using Engine.Space;

namespace Torvane;

// Not everything that stands about is known where ways are looked for. Whoever is held up by it goes a little aside first.
public partial class BuiltInEntityMovementFunctions3D
{
    private const float FirstStepAside = 1.2f;
    private const float FarthestAside = 6;
    private const double LongestDetour = 2;
    internal const int MostDetours = 4;

    private HeldUp _heldUp;
    private Vector3? _aside;
    private double _asideUntil;

    private void UpdateDetour(Vector3 position, float deltaTime)
    {
        if (!HasNavPaths || _knownGround is null || _isUnderWater || Entity is IVehicleEntity || CurrentMoveSpeed <= 0 || !_heldUp.IsSo(position, deltaTime))
            return;
        // Once to the right, once to the left, and each time farther.
        var times = _heldUp.Times;
        if (times > MostDetours)
            return; // there is no way past it
        var side = Vector3.Cross(Vector3.UnitY, (_moveDirection with { Y = 0 }).Normalized()) * (times % 2 == 0 ? -1 : 1);
        if (!Navigation.NearestPoint(position + side * FirstStepAside * ((times + 1) / 2), 0.5f, out var place))
            return;
        (_aside, _asideUntil) = (place, Time.Now + LongestDetour);
        SetMovePaths(_destination, true);
    }

    private Vector3 GetStartOfWay()
    {
        var position = Entity.EntityTransform.Position;
        // He may have been put somewhere else since.
        if (Time.Now > _asideUntil || _aside is { } place && Vector3.Distance(place, position) > FarthestAside)
            _aside = null;
        return _aside ?? position;
    }
}
