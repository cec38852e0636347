/*
 * Draws an edge as a line through its way points, each raised by 0.04 to lie just above the
 * ground.
 */
namespace Showroom;

/// <summary>A path on the ground.</summary>
internal sealed class Way : EdgeObject<BaseEdgeMasterData>
{
    protected override void CreateEnvironment()
    {
        var line = GameObject.Add<Line>();
        (line.Width, line.Colour) = (0.16f, new Colour(0.86f, 0.8f, 0.64f));
        foreach (var point in Data.wayPoints)
            line.Points.Add(point.vector3 + new Vector3(0, 0.04f, 0));
    }
}
