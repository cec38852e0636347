using System.Numerics;

namespace Engine.Pictures;

/// <summary>Where rain drips off the windows of a house.</summary>
internal static class Sills
{
    private static readonly Vector3 end = new(0.62f, -0.61f, 0); // of a window one metre wide

    /// <returns>Both ends of each, seen from a shape.</returns>
    public static List<(Vector3 Left, Vector3 Right)> Find(ModelShape wall, IEnumerable<ModelShape> others)
    {
        var found = new List<(Vector3, Vector3)>();
        if (!Matrix4x4.Invert(ModelMesher.PlaceOf(wall), out var toWall))
            return found;
        foreach (var shape in others)
        {
            if (shape.of?.FindColour("sill") is null)
                continue;
            var place = Matrix4x4.CreateScale(shape.size) * ModelMesher.PlaceOf(shape);
            for (var copy = 0; copy < Math.Max(1, shape.copies); copy++)
            {
                Add(place);
                if (shape.pair)
                    Add(place * Matrix4x4.CreateScale(-1, 1, 1));
                place *= ModelMesher.StepOf(shape);
            }
        }
        return found;

        void Add(Matrix4x4 place) =>
            found.Add((Vector3.Transform(end with { X = -end.X }, place * toWall), Vector3.Transform(end, place * toWall)));
    }
}
