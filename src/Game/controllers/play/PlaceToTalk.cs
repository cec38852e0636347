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
    private const float HalfStep = 0.1f; // nobody stops right on the spot

    private static readonly Vector3 chest = new(0, 1.2f, 0);
    private static readonly float[] aways = [1.8f, 2.3f]; // farther off there is still a counter between
    private static readonly float[] crowdedAways = [2.3f, 1.8f, 1.2f];
    private static readonly List<Vector3> found = [];
    private static readonly List<Vector3> taken = [];
    private static readonly Collider[] met = new Collider[8];

    /// <summary>The best first; the list is the same each time. All are within earshot.</summary>
    /// <param name="facing">Degrees.</param>
    /// <param name="isCrowded">Also those that are for who finds no other: closer to him, and to each other.</param>
    public static List<Vector3> FindAll(Vector3 person, float facing, bool isCrowded = false)
    {
        found.Clear();
        var foot = Errand.FindGround(person);
        AddSides(foot, facing, aways);
        for (var i = 0; isCrowded && i < crowdedAways.Length; i++)
            AddSides(foot, facing, crowdedAways.AsSpan(i, 1));
        return found;
    }

    /// <param name="before">How many others are led to him and have a better place.</param>
    public static Vector3? Find(in Npc person, int before)
    {
        var places = FindAll(person.position, person.rotation.Y, isCrowded: true);
        taken.Clear();
        taken.Add(GameInstance.PlayingCharacterEntity!.EntityTransform.Position);
        foreach (var other in Scenes.FindAll<BasePlayerCharacterEntity>())
        {
            if (other != GameInstance.PlayingCharacterEntity)
                taken.Add(other.EntityTransform.Position);
        }
        // They look round him, too, or would be led to the place that he goes to instead.
        for (; before > 0 && Choose(places) is { } better; before--)
            taken.Add(better);
        taken.RemoveAt(0);
        return Choose(places);
    }

    // The first with room enough, or else the one with most of it: everybody may come.
    private static Vector3? Choose(List<Vector3> places)
    {
        var (chosen, most) = ((Vector3?)null, -1f);
        foreach (var place in places)
        {
            var room = Room;
            foreach (var other in taken)
                room = MathF.Min(room, MapPlane.Along(place - other).Length());
            if (room > most)
                (chosen, most) = (place, room);
        }
        return chosen;
    }

    private static void AddSides(Vector3 foot, float facing, ReadOnlySpan<float> distances)
    {
        for (var turn = 0f; turn <= FullTurn; turn += Turn)
        {
            TrySide(foot, facing + turn, distances);
            if (turn is > 0 and < FullTurn)
                TrySide(foot, facing - turn, distances);
        }
    }

    private static void TrySide(Vector3 foot, float degrees, ReadOnlySpan<float> distances)
    {
        foreach (var away in distances)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
            var ground = Errand.FindGround(foot + MapPlane.Across(sin, cos) * away);
            if (MathF.Abs(ground.Y - foot.Y) < HighestStep
                && Navigation.NearestPoint(ground, Tolerance, out var place)
                && IsInEarshot(place, foot)
                && MapPlane.Along(place - foot).Length() >= Room
                && !BuiltInEntityMovementFunctions3D.IsInWater(place)
                && !IsIn(place)
                && !Scenery.Hides(foot + chest, place + chest))
            {
                found.Add(place);
                return;
            }
        }
    }

    public static bool IsInEarshot(Vector3 place, Vector3 person) =>
        Vector3.Distance(place, person) < GameInstance.Singleton.conversationDistance - HalfStep;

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
