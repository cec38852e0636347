using System.Numerics;

namespace Engine.Pictures;

/// <summary>Fronds of a fern: they rise from one root and bend over.</summary>
internal static class FernFronds
{
    public static Solid Make(ModelShape shape)
    {
        var solid = new Solid();
        var chance = new Dice(shape.at + Vector3.One);
        for (var i = 0; i < shape.leaves; i++)
        {
            var (sin, cos) = MathF.SinCos(i * GoldenSpiral.Angle + chance.Around(0.3f));
            var (outward, across) = (new Vector3(sin, 0, cos), new Vector3(cos, 0, -sin));
            var reach = shape.size.X / 2 * (0.85f + chance.Around(0.2f));
            var high = shape.size.Y * (0.85f + chance.Around(0.2f));
            var width = reach * shape.leaf.X;
            for (var j = 0; j < shape.twigs; j++)
            {
                var share = (j + 0.5f) / shape.twigs;
                var (from, to) = (RibAt((j - 0.1f) / shape.twigs), RibAt((j + 1.2f) / shape.twigs));
                var length = width * MathF.Sin(MathF.PI * (0.2f + 0.76f * share));
                for (var side = -1; side <= 1; side += 2)
                {
                    var tip = to + across * (length * side) + outward * (length * 0.3f) - Vector3.UnitY * (length * 0.3f);
                    AddFace(Vector3.UnitY, 1);
                    AddFace(-Vector3.UnitY, 0.7f);

                    void AddFace(Vector3 way, float light)
                    {
                        var first = solid.Points.Count;
                        light *= 0.55f + 0.5f * share;
                        Add(from, light * 0.9f);
                        Add(to, light * 0.9f);
                        Add(tip, light * 1.1f);
                        solid.FaceTowards(way + outward * 0.01f, first, first + 1, first + 2);
                    }
                }
            }

            Vector3 RibAt(float share) => outward * (reach * share) + Vector3.UnitY * (high * share * (2.6f - 2.1f * share));

            void Add(Vector3 point, float light)
            {
                solid.Add(point);
                solid.Soften(Vector3.Normalize(outward * 0.5f + Vector3.UnitY), light);
            }
        }
        return solid;
    }
}
