using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// Houses beside the lens of which only the eaves still reach into the picture. Without a wall below it the corner of a roof would be a
/// large bare shape in the sky.
/// </summary>
internal readonly struct EavesInTheWay(Camera camera)
{
    private const float Farthest = 3; // metres from the lens; farther away one sees what it is
    private const float Overhang = 1; // metres beyond the walls
    private const float Narrowest = 2; // from its middle: a fence has no eaves, and a stall no walls
    private const float AtEdge = 0.72f; // of half the picture: a strip of wall there explains nothing
    private const float Undecided = 0.04f; // so much more has to be seen before it comes back

    private readonly Vector3 eye = camera.Transform.Position;
    private readonly Quaternion toView = Quaternion.Conjugate(camera.Transform.Rotation);
    private readonly float halfWidth = camera.HalfHeight * camera.Aspect;
    private readonly Vector3 focus = camera.Focus!.Value;

    public bool Has(ModelView thing, Mesh mesh)
    {
        var place = thing.Transform;
        var scale = place.Scale.Y;
        var from = Vector3.Abs(place.ToLocal(eye) - mesh.Centre) - mesh.HalfSize;
        if (Vector3.Max(from, Vector3.Zero).Length() * scale > Farthest || from.Y > 0
            || Math.Min(mesh.HalfSize.X, mesh.HalfSize.Z) * scale < Narrowest
            || !ThingsInTheWay.IsWall(thing))
            return false;
        var under = Vector3.Abs(place.ToLocal(focus) - mesh.Centre) - mesh.HalfSize;
        return (under.X > 0 || under.Z > 0) && !ShowsWalls(place, mesh, scale, thing.Absence > 0 ? AtEdge - Undecided : AtEdge);
    }

    // Level with the lens: the rest of a wall is above or below that.
    private bool ShowsWalls(Transform place, Mesh mesh, float scale, float share)
    {
        var half = mesh.HalfSize - new Vector3(Overhang, 0, Overhang) / scale;
        var height = place.ToLocal(eye).Y;
        var (toLeft, toRight) = (0, 0);
        for (var corner = 0; corner < 4; corner++)
        {
            var at = mesh.Centre + half * new Vector3((corner & 1) * 2 - 1, 0, (corner >> 1) * 2 - 1);
            var seen = Vector3.Transform(place.ToWorld(at with { Y = height }) - eye, toView);
            toLeft += seen.X < -seen.Z * halfWidth * share ? 1 : 0;
            toRight += seen.X > seen.Z * halfWidth * share ? 1 : 0;
        }
        return toLeft < 4 && toRight < 4;
    }
}
