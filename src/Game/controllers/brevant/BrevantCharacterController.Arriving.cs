using Engine.Pictures;

namespace Torvane;

/// <summary>Where a way ends before what the player was sent for, he hears why, and how to go on.</summary>
public partial class BrevantCharacterController
{
    private const float AsGoodAsThere = 4; // metres
    private const float StepAside = 2;
    private const float StepsAhead = 4;
    private const float Wading = 1;

    private Vector3? _sentFor; // until it's known how the way ends
    private bool _setsOutLate;
    private Vector3? _shore; // where a way has ended before water

    private bool IsAtShore => _shore is { } shore && PlayingCharacterEntity.Exists() && Vector3.Distance(shore, EntityTransform.Position) < 1;

    /// <summary>After <see cref="MoveTo"/>, if the way ends beside it.</summary>
    internal void SendFor(Vector3 place) => (_sentFor, _shore) = (place, null);

    private void TellHowToGoOn()
    {
        if (!_isLed || _sentFor is not { } place || Errand.IsOnTheWay || PlayingCharacterEntity is not { } character)
            return;
        // Nobody sets out while he is stunned.
        if (!character.CanMove())
        {
            _setsOutLate = !character.IsDead();
            return;
        }
        if (_setsOutLate)
        {
            _setsOutLate = false;
            character.PointClickMovement(_sentTo);
            return;
        }
        _sentFor = null;
        var here = EntityTransform.Position;
        if (WarpPortalEntity.FindAt(place) is { } portal)
        {
            ClientGenericActions.Tell(Brevant.PortalHint.Tell(portal.warpToMapInfo!));
            TurnCharacterToPosition(place);
            FollowingCamera?.LookTowards(place - here);
            return;
        }
        if (IsWaterAhead(here, MapPlane.Along(place - here)))
        {
            ClientGenericActions.Tell(LocalizeManager.Instance.GetText("TEXT_SWIM_ON"));
            _shore = here;
            TurnCharacterToPosition(place); // he may have stepped aside for a fisher
            FollowingCamera?.LookTowards(place - here);
        }
        else if (MapPlane.Along(_sentTo - here).Length() > AsGoodAsThere)
            TellNoWay();
    }

    private static bool IsWaterAhead(Vector3 here, Vector3 way)
    {
        var ahead = here + way.Normalized() * MathF.Min(StepsAhead, way.Length());
        return way.Length() > StepAside
            && Scenes.FindFirst<TerrainView>()?.Terrain is { } terrain
            && terrain.FindWater(ahead) is { } water
            && terrain.HeightAt(ahead.X, ahead.Z) < water - Wading;
    }
}
