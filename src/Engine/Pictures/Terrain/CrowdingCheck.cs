using System.Numerics;

namespace Engine.Pictures;

/// <summary>Finds things that stand in each other, and what people would run into on their way.</summary>
internal sealed class CrowdingCheck : IContentCheck
{
    private const float Allowed = 0.03f; // of its faces: a stack of wood leans against its house
    private const float HalfWalker = 0.35f;
    private const float Knee = 0.3f;
    private const float Head = 1.7f;
    private const float RoomAside = 2; // on trodden ground this wide people walk round things

    public IEnumerable<string> Check(EngineObject asset)
    {
        if (asset is not Terrain terrain)
            yield break;
        var things = terrain.places.SelectMany(place => place.GetAllInChildren<OnGround>(true))
            .SelectMany(ground => ground.Transform.Children.Where(child => child.GameObject.Get<ClipPlayer>() is null).Select(child => new PlacedSolid(ground, child)))
            .Where(thing => thing.Size > 0).OrderBy(thing => thing.Size).ToList();
        for (var i = 0; i < things.Count; i++)
        {
            for (var j = i + 1; j < things.Count; j++)
            {
                var (thing, other) = (things[i], things[j]);
                if (!(thing.IsRock && other.IsRock) && thing.Touches(other) && thing.Points.Count(other.Holds) > Allowed * thing.Points.Count)
                    yield return $"'{thing.Name}' stands in '{other.Name}' at {thing.Foot.X:0} {thing.Foot.Z:0}";
            }
            if (IsOnWay(terrain, things[i]))
                yield return $"'{things[i].Name}' stands in the way of whoever walks at {things[i].Foot.X:0} {things[i].Foot.Z:0}";
        }
    }

    private static bool IsOnWay(Terrain terrain, PlacedSolid thing)
    {
        // What stands at an end of it is where it leads.
        var ways = terrain.shapes.FindAll(way => way.IsTrodden && !thing.Covers(way.at[0]) && !thing.Covers(way.at[^1]));
        return thing.Points.Exists(point => new Vector2(point.X, point.Z) is var place
            && point.Y - terrain.HeightAt(place.X, place.Y) is > Knee and < Head
            && ways.Exists(way => way.IsWithin(place, HalfWalker))
            && !terrain.shapes.Exists(yard => yard.IsTrodden && yard.TroddenDepth(place) > RoomAside));
    }
}
