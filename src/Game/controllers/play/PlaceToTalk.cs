using Engine.Space;

namespace Torvane;

/// <summary>Where one stands to talk to somebody: before him if possible, on dry ground as high as his, with nothing between them.</summary>
internal static class PlaceToTalk
{
    private const float HighestStep = 0.8f;
    private const float Tolerance = 0.3f;
    private const float Room = 1; // for each of those who talk to him
    private const float FullTurn = 180;
    private const float Turn = 20; // degrees; on a pier nobody stands far aside

    private const float KneeHeight = 0.4f;
    private const float HalfBody = 0.3f;

    private static readonly Vector3 chest = new(0, 1.2f, 0);
    private static readonly float[] aways = [1.8f, 2.3f]; // farther off there is still a counter between
    private static readonly List<Vector3> found = [];
    private static readonly Collider[] met = new Collider[8];

    /// <summary>The best first; the list is the same each time.</summary>
    /// <param name="facing">Degrees.</param>
    public static List<Vector3> FindAll(Vector3 person, float facing)
    {
        found.Clear();
        var foot = Errand.FindGround(person);
        for (var turn = 0f; turn <= FullTurn; turn += Turn)
        {
            TrySide(foot, facing + turn);
            if (turn is > 0 and < FullTurn)
                TrySide(foot, facing - turn);
        }
        return found;
    }

    /// <param name="before">How many others are led to him and have a better place.</param>
    public static Vector3? Find(in Npc person, int before)
    {
        var places = FindAll(person.position, person.rotation.Y);
        for (; before > 0 && places.Count > 1; before--)
            Take(places, places[0]);
        foreach (var other in Scenes.FindAll<BasePlayerCharacterEntity>())
        {
            if (other != GameInstance.PlayingCharacterEntity)
                Take(places, other.EntityTransform.Position);
        }
        return places.Count > 0 ? places[0] : null;
    }

    // One is always left, or nobody could come.
    private static void Take(List<Vector3> places, Vector3 taken)
    {
        var last = places.Count > 0 ? places[^1] : default;
        places.RemoveAll(place => place != last && MapPlane.Along(place - taken).Length() < Room);
    }

    private static void TrySide(Vector3 foot, float degrees)
    {
        foreach (var away in aways)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
            var ground = Errand.FindGround(foot + MapPlane.Across(sin, cos) * away);
            if (MathF.Abs(ground.Y - foot.Y) < HighestStep
                && Navigation.NearestPoint(ground, Tolerance, out var place)
                && !BuiltInEntityMovementFunctions3D.IsInWater(place)
                && !IsIn(place)
                && !Scenery.Hides(foot + chest, place + chest))
            {
                found.Add(place);
                return;
            }
        }
    }

    // Ways lead over what is as low as a fireplace.
    public static bool IsIn(Vector3 place)
    {
        var count = Physics.OverlapSphere(place + Vector3.UnitY * KneeHeight, HalfBody, met, GameInstance.Singleton.GetGameEntityGroundDetectionLayerMask(), Triggers.Ignore);
        for (var i = 0; i < count; i++)
        {
            if (met[i] is not TerrainCollider)
                return true;
        }
        return false;
    }
}
