using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// The parts of a tree's crown, numbered, so that whatever stands in the way can go as a whole: single leaves in the air, or a
/// branch without any, would look torn.
/// </summary>
internal sealed class CrownParts
{
    private const int Most = 32; // what fits into the shader's list
    private const float Highest = 0.5f; // metres up to which a tube is a trunk or a root
    private const float Giant = 2.5f;
    private const float Smaller = 0.8f;
    private const float Reach = 1.5f; // branches end a little beside their leaves, too

    private readonly List<(Vector3 Middle, Vector3 Half)> parts = [];
    private readonly float lowest;
    private readonly float highest;

    public CrownParts(Model model)
    {
        foreach (var shape in model.AllShapes.Where(shape => shape.kind == ShapeKind.Leaves))
        {
            var place = ModelMesher.PlaceOf(shape);
            for (var copy = 0; copy < Math.Max(1, shape.copies); copy++)
            {
                parts.Add((place.Translation, shape.size / 2));
                if (shape.pair)
                    parts.Add((place.Translation * new Vector3(-1, 1, 1), shape.size / 2));
                place *= ModelMesher.StepOf(shape);
            }
        }
        if (parts.Count > Most)
            parts.Clear();
        lowest = parts.Count > 0 ? parts.Min(part => part.Middle.Y - part.Half.Y) : 0;
        highest = parts.Count > 0 ? parts.Max(part => part.Middle.Y + part.Half.Y) : 0;
    }

    /// <summary>Of each its middle and half its width, then half its height, and 1 for a first one on which all others hang.</summary>
    public Vector4[] ToRows() =>
        [.. parts.SelectMany((part, i) => new[] { new Vector4(part.Middle, Math.Max(part.Half.X, part.Half.Z)), new Vector4(part.Half.Y, i == 0 && IsOneMass ? 1 : 0, 0, 0) })];

    // A giant's crown would be seen to draw in.
    private bool IsOneMass => parts[0].Half.X < Giant && parts.Skip(1).All(part => part.Half.X < parts[0].Half.X * Smaller);

    /// <summary>Takes over those of a tree that stands in this model, as long as it has none of its own: their marks stay.</summary>
    public bool TryAdopt(Vector4[] rows, in Matrix4x4 place)
    {
        if (parts.Count > 0)
            return false;
        var scale = new Vector3(place.M21, place.M22, place.M23).Length();
        for (var i = 0; i < rows.Length; i += 2)
            parts.Add((Vector3.Transform(rows[i].AsVector3(), place), new Vector3(rows[i].W, rows[i + 1].X, rows[i].W) * scale));
        return parts.Count > 0;
    }

    /// <summary>Of a trunk or bough: it gets darker where its leaves shade it.</summary>
    public Colour Shade(Colour wood, Vector3 place)
    {
        const float from = 1.4f, to = 0.9f, most = 0.45f; // the first two of half the part's size
        var deep = 0f;
        foreach (var (middle, half) in parts)
            deep = Math.Max(deep, Math.Clamp((from - ((place - middle) / half).Length()) / (from - to), 0, 1));
        return wood * (1 - most * deep);
    }

    /// <summary>Of wood among the leaves of a part: it goes with them, but has the colour of branches.</summary>
    public static byte MarkTwig(byte ofLeaves) => (byte)(ofLeaves > MeshVertex.Leaf ? ofLeaves + Most : 0);

    /// <summary>For a tree whose parts nobody knows: leaves stay leaves, and branches are wood.</summary>
    public static byte Forget(byte mark)
    {
        var (cut, own) = Math.DivRem(mark, MeshVertex.Cut);
        return own > MeshVertex.Leaf + Most ? (byte)0 : (byte)(Math.Min(own, MeshVertex.Leaf) + cut * MeshVertex.Cut);
    }

    /// <summary>How bright a leaf is that looks this way: less where other parts hang over or beside it, most on top of the crown.</summary>
    public float LightAt(Vector3 place, Vector3 outward)
    {
        const float darkest = 0.55f;
        var covered = 0f;
        foreach (var part in parts)
        {
            var way = part.Middle - place;
            var facing = Vector3.Dot(Vector3.Normalize(way), outward);
            if (facing > 0)
                covered += facing / Math.Max((way / part.Half).LengthSquared(), 1);
        }
        return Math.Max(darkest, 1.1f - 0.5f * covered);
    }

    /// <summary>How high up in the whole crown, from 0 to 1.</summary>
    public float HeightOf(Vector3 place) => Math.Clamp((place.Y - lowest) / Math.Max(highest - lowest, 0.01f), 0, 1);

    /// <summary>It goes with the leaves among which it hangs.</summary>
    public static bool IsFruit(ModelShape shape) => shape.kind == ShapeKind.Ball && shape.isSmall;

    /// <summary>What a corner of this shape is marked with.</summary>
    public byte MarkOf(ModelShape shape, in Matrix4x4 place, bool isMirrored)
    {
        var isBranch = shape.kind == ShapeKind.Tube && shape.rings.Count > 0 && shape.rings[0].Centre.Y > Highest;
        if (shape.kind != ShapeKind.Leaves && !isBranch && !IsFruit(shape))
            return shape.IsLeafy ? MeshVertex.Leaf : (byte)0;
        var end = Vector3.Transform(isBranch ? shape.rings[^1].Centre : Vector3.Zero, place) * new Vector3(isMirrored ? -1 : 1, 1, 1);
        var (found, nearest) = (-1, float.PositiveInfinity);
        for (var i = 0; i < parts.Count; i++)
        {
            var way = end - parts[i].Middle;
            if (way.Length() < nearest && (way / parts[i].Half).Length() < Reach)
                (found, nearest) = (i, way.Length());
        }
        if (found < 0)
            return shape.kind == ShapeKind.Leaves ? MeshVertex.Leaf : (byte)0;
        return (byte)(MeshVertex.Leaf + 1 + found + (isBranch ? Most : 0));
    }
}
