using Engine.Space;

namespace Torvane;

/// <summary>
/// Two who agree to fight often stand side by side, where a bow is no use. As the count-down begins they walk away from each other and
/// turn round. Whoever steers meanwhile goes where he likes.
/// </summary>
public partial class PlayerCharacterController
{
    private const float RoomToFight = 9;
    private const int RetreatWays = 5;
    private const float BetweenWays = MathF.PI / 6;

    private float _lastDuel = -1;
    private double _retreatedAt;
    private bool _isRetreating;

    /// <summary>From the count-down on.</summary>
    protected BasePlayerCharacterEntity? Rival =>
        PlayingCharacterEntity?.Dueling is { IsDueling: true, DuelingCharacter: { } rival } && !rival.IsHideOrDead() ? rival : null;

    private void MakeRoomToFight(BasePlayerCharacterEntity character)
    {
        var duel = character.Dueling;
        if (duel.DuelingStarted || Rival is not { } rival)
            return;
        var isOnWay = (character.MovementState & MovementState.Forward) != 0;
        if (_lastDuel != duel.DuelingStartTime)
        {
            (_lastDuel, _retreatedAt) = (duel.DuelingStartTime, Time.Now);
            StayBehind();
            SelectedEntity = rival;
            _isRetreating = !isOnWay && !IsHunted() && !character.PassengingVehicleEntity.Exists();
            if (_isRetreating && FindRetreat(rival) is { } place)
                character.PointClickMovement(place);
        }
        else if (_isRetreating && !isOnWay && Time.Now - _retreatedAt > TimeToSetOut)
        {
            _isRetreating = false;
            TurnCharacterToPosition(rival.EntityTransform.Position);
        }
    }

    // Not into safety, where the duel would be over.
    private Vector3? FindRetreat(BasePlayerCharacterEntity rival)
    {
        var here = EntityTransform.Position;
        var apart = MapPlane.Along(here - rival.EntityTransform.Position);
        var steps = (RoomToFight - apart.Length()) / 2;
        if (steps < BodyWidth)
            return null;
        var away = apart.Length() > 0.1f ? apart.Normalized() : EntityTransform.Right * (PlayingCharacterEntity!.ObjectId < rival.ObjectId ? 1 : -1);
        for (var i = 0; i < RetreatWays; i++)
        {
            var turn = (i % 2 == 0 ? i / 2 : -(i + 1) / 2) * BetweenWays;
            var wanted = here + Vector3.Transform(away, Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn)) * steps;
            if (Navigation.NearestPoint(wanted, BodyWidth, out var place) && IsFewStepsAway(place) && !SafeArea.IsAt(place))
                return place;
        }
        return null;
    }
}
