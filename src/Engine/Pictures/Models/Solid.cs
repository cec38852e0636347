using System.Numerics;

namespace Engine.Pictures;

/// <summary>Corners and faces of one shape, outside faces clockwise as they are seen.</summary>
internal sealed class Solid
{
    private const float FarBark = 0.93f; // as bright as furrows and ridges are together

    public readonly List<Vector3> Points = [];

    public readonly List<Face> Faces = [];

    /// <summary>For each point, where the solid isn't lit by its faces.</summary>
    public readonly List<Vector3> Normals = [];

    /// <summary>For each point of a rock or a beast, which way it looks: its edges are round. Its corners are shared.</summary>
    public readonly List<Vector3> Rounded = [];

    /// <summary>For each point, how bright it is; or empty.</summary>
    public readonly List<float> Lights = [];

    /// <summary>For each point, how much it has of the colour at the upper end, or below 0 of that of the belly; by its height if this is empty.</summary>
    public readonly List<float> Tops = [];

    /// <summary>For each point, its colour, whatever the shape says; or empty.</summary>
    public readonly List<Colour> Paints = [];

    /// <summary>For each point, by what its colour is multiplied. Those beyond its end are clean.</summary>
    public readonly List<Colour> Stains = [];

    /// <summary>For each point of a rock, 0 to 1: how near it is to an edge that weather has broken.</summary>
    public readonly List<float> Worn = [];

    /// <summary>For each point: see <see cref="MeshVertex.Cut"/>. Those beyond its end have none.</summary>
    public readonly List<byte> Cuts = [];

    /// <summary>Of <see cref="Cuts"/>, added to those of a leaf that is a single triangle.</summary>
    public const byte OneTriangle = 4;

    /// <summary>From this point on all stands out of its body, and doesn't count for how large it is.</summary>
    public int Strays { get; set; } = int.MaxValue;

    /// <summary>What counts for how large it is in place of its own points.</summary>
    public IReadOnlyList<Vector3> Frame { get; set; } = [];

    /// <summary>Its faces are parts of larger ones, and in a tone each they would look crumpled.</summary>
    public bool IsOfOneTone { get; init; }

    /// <summary>0 to 1: how deep it lies in a nook as a whole. With 0 each corner has its own, which would darken small pieces of a large wall here and there.</summary>
    public float Nook { get; set; }

    /// <summary>Tubes: points of each ring.</summary>
    public int Sides { get; private set; }

    /// <summary>How much of <see cref="ModelShape.rough"/> moves its points: less where they lie near one another.</summary>
    public float Roughness { get; init; } = 1;

    /// <summary>From one end to the other.</summary>
    public float Size
    {
        get
        {
            var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
            foreach (var point in Points)
                (low, high) = (Vector3.Min(low, point), Vector3.Max(high, point));
            return Points.Count == 0 ? 0 : (high - low).Length();
        }
    }

    public int Add(Vector3 point)
    {
        Points.Add(point);
        return Points.Count - 1;
    }

    /// <summary>The last points, from the root around, are a leaf that is drawn as a twig of small ones; with three of them as half a twig.</summary>
    public void CutLeaf(int corners = 4)
    {
        while (Cuts.Count < Points.Count - corners + 1)
            Cuts.Add(0);
        Cuts.AddRange(corners == 4 ? [1, 2, 1] : [1, 2]);
    }

    /// <summary>The same for a leaf that is one triangle: both corners of its foot and its tip. It's a whole twig.</summary>
    public void CutTriangle()
    {
        while (Cuts.Count < Points.Count - 3)
            Cuts.Add(0);
        Cuts.AddRange([OneTriangle, OneTriangle + 1, OneTriangle + 2]);
    }

    /// <summary>All points so far are the heart of a crown, on which leaves are painted.</summary>
    public void PaintLeaves()
    {
        while (Cuts.Count < Points.Count)
            Cuts.Add(3);
    }

    /// <summary>Lights the next point that has no light of its own yet.</summary>
    public void Soften(Vector3 normal, float light)
    {
        Normals.Add(normal);
        Lights.Add(light);
    }

    public void Stain(int point, Colour colour)
    {
        while (Stains.Count <= point)
            Stains.Add(Colour.White);
        Stains[point] = colour;
    }

    /// <summary>All points that have no light of their own yet.</summary>
    public void LightRest(float light)
    {
        while (Lights.Count < Points.Count)
            Lights.Add(light);
    }

    /// <summary>A flat piece with this outline, right before one of its sides.</summary>
    public void Patch(Panel panel, float raised, float light, string? colour, params ReadOnlySpan<Vector2> outline)
    {
        LightRest(1);
        var first = Points.Count;
        foreach (var corner in outline)
            Add(panel.At(corner.X, corner.Y, raised));
        LightRest(light);
        for (var i = 1; i + 1 < outline.Length; i += 2)
            AddTowards(panel.Outward, colour, first, first + i, first + i + 1, first + Math.Min(i + 2, outline.Length - 1));
    }

    public Solid Copy(bool isOfOneTone = false)
    {
        var copy = new Solid { IsOfOneTone = IsOfOneTone || isOfOneTone, Roughness = Roughness, Sides = Sides };
        copy.Points.AddRange(Points);
        copy.Faces.AddRange(Faces);
        copy.Lights.AddRange(Lights);
        copy.Stains.AddRange(Stains);
        return copy;
    }

    public void Face(int a, int b, int c, string? colour = null)
    {
        if (Points[a] != Points[b] && Points[b] != Points[c] && Points[c] != Points[a])
            Faces.Add(new Face(a, b, c, c, colour));
    }

    public void Face(int a, int b, int c, int d, string? colour = null)
    {
        if (Points[a] == Points[b] || Points[a] == Points[d])
            Face(b, c, d, colour);
        else if (Points[c] == Points[b] || Points[c] == Points[d])
            Face(a, b, d, colour);
        else
            Faces.Add(new Face(a, b, c, d, colour));
    }

    /// <summary>A face that is seen from where a way leads to.</summary>
    public void FaceTowards(Vector3 way, int a, int b, int c, int d = -1, string? colour = null) => AddTowards(way, colour, a, b, c, d < 0 ? c : d);

    private void AddTowards(Vector3 way, string? colour, int a, int b, int c, int d)
    {
        var face = new Face(a, b, c, d, colour);
        Faces.Add(Vector3.Dot(face.Normal(Points), way) < 0 ? face.Turned : face);
    }

    /// <summary>Turns each face outward from the middle; right for everything without hollows.</summary>
    public void TurnOutward()
    {
        var middle = Vector3.Zero;
        foreach (var point in Points)
            middle += point;
        middle /= Math.Max(1, Points.Count);
        for (var i = 0; i < Faces.Count; i++)
        {
            var face = Faces[i];
            if (Vector3.Dot(face.Normal(Points), face.Middle(Points) - middle) < 0)
                Faces[i] = face.Turned;
        }
    }

    public static Solid Box(ModelShape shape, float bevel)
    {
        var solid = new Solid();
        var half = shape.size / 2;
        var cut = Math.Min(bevel, Math.Min(half.X, Math.Min(half.Y, half.Z)) * 0.9f);
        if (cut <= 0)
        {
            for (var i = 0; i < 8; i++)
                solid.Add(Corner(i) * half);
            solid.Face(0, 1, 3, 2);
            solid.Face(4, 5, 7, 6);
            solid.Face(0, 2, 6, 4);
            solid.Face(1, 3, 7, 5);
            // Nobody sees the ends of a blade.
            if (!shape.grows)
            {
                solid.Face(0, 1, 5, 4);
                solid.Face(2, 3, 7, 6);
            }
        }
        else
        {
            // Each corner becomes three points, one on each of its sides.
            for (var i = 0; i < 8; i++)
            {
                var corner = Corner(i);
                for (var axis = 0; axis < 3; axis++)
                {
                    var inner = half - new Vector3(cut);
                    inner[axis] = half[axis];
                    solid.Add(corner * inner);
                }
                solid.Face(i * 3, i * 3 + 1, i * 3 + 2);
            }
            for (var axis = 0; axis < 3; axis++)
            {
                var (u, v) = (1 << (axis + 1) % 3, 1 << (axis + 2) % 3);
                for (var side = 0; side < 2; side++)
                {
                    var first = side << axis;
                    solid.Face(first * 3 + axis, (first | u) * 3 + axis, (first | u | v) * 3 + axis, (first | v) * 3 + axis);
                }
                // The four edges along this axis, each between two sides.
                for (var edge = 0; edge < 4; edge++)
                {
                    var low = (edge & 1) * u + (edge >> 1) * v;
                    var high = low | 1 << axis;
                    var (p, q) = ((axis + 1) % 3, (axis + 2) % 3);
                    solid.Face(low * 3 + p, low * 3 + q, high * 3 + q, high * 3 + p);
                }
            }
        }
        solid.TurnOutward();
        for (var i = 0; i < solid.Points.Count; i++)
            solid.Points[i] = Taper(shape, solid.Points[i]);
        return solid;
    }

    /// <summary>Where a box that is narrower above, or leans, has a point.</summary>
    public static Vector3 Taper(ModelShape shape, Vector3 point)
    {
        var share = point.Y / Math.Max(1e-5f, shape.size.Y) + 0.5f;
        return new Vector3(
            point.X * (1 + (shape.taper.X - 1) * share) + shape.lean.X * share, point.Y,
            point.Z * (1 + (shape.taper.Y - 1) * share) + shape.lean.Y * share);
    }

    private static Vector3 Corner(int i) => new((i & 1) * 2 - 1, (i >> 1 & 1) * 2 - 1, (i >> 2 & 1) * 2 - 1);

    public static Solid Ball(ModelShape shape, int detail)
    {
        var solid = new Solid();
        var golden = (1 + MathF.Sqrt(5)) / 2;
        foreach (var (a, b) in new[] { (-1f, golden), (1f, golden), (-1f, -golden), (1f, -golden) })
        {
            solid.Add(new Vector3(a, b, 0));
            solid.Add(new Vector3(0, a, b));
            solid.Add(new Vector3(b, 0, a));
        }
        // Any three corners that are neighbours form a face.
        for (var a = 0; a < 12; a++)
        {
            for (var b = a + 1; b < 12; b++)
            {
                for (var c = b + 1; c < 12; c++)
                {
                    if (Near(a, b) && Near(b, c) && Near(a, c))
                        solid.Face(a, b, c);
                }
            }
        }
        for (var i = 0; i < Math.Clamp(detail, 0, 3); i++)
            solid.Divide();
        for (var i = 0; i < solid.Points.Count; i++)
            solid.Points[i] = Vector3.Normalize(solid.Points[i]) * shape.size / 2;
        solid.TurnOutward();
        return solid;

        bool Near(int a, int b) => Vector3.DistanceSquared(solid.Points[a], solid.Points[b]) < 4.1f;
    }

    private void Divide()
    {
        var middles = new Dictionary<(int, int), int>();
        var old = Faces.ToArray();
        Faces.Clear();
        foreach (var (a, b, c, _, colour) in old)
        {
            var (ab, bc, ca) = (Middle(a, b), Middle(b, c), Middle(c, a));
            Face(a, ab, ca, colour);
            Face(b, bc, ab, colour);
            Face(c, ca, bc, colour);
            Face(ab, bc, ca, colour);
        }

        int Middle(int a, int b)
        {
            var key = (Math.Min(a, b), Math.Max(a, b));
            if (!middles.TryGetValue(key, out var middle))
            {
                var length = (Points[a].Length() + Points[b].Length()) / 2;
                middles[key] = middle = Add(Vector3.Normalize(Points[a] + Points[b]) * length);
            }
            return middle;
        }
    }

    public static Solid Tube(ModelShape shape, MeshDetail detail, IEnumerable<ModelShape> others)
    {
        var solid = new Solid();
        var (isFar, isNear) = (detail == MeshDetail.Far, detail == MeshDetail.Near);
        var rings = shape.grown && !isFar ? Bend.Soften(BoughRoot.Sink(shape, others), isNear ? 4 : 2) : shape.sleek ? Hide.RingsOf(shape, isFar) : shape.rings;
        if (shape.grown)
            rings = Bend.Sharpen(isFar ? Bend.Narrow(rings) : rings);
        var hasFurrows = shape.grown && !Bark.IsRound(shape);
        var isFurrowed = hasFurrows && !isFar;
        var corners = isFar ? (shape.sides + 1) / 2
            : isFurrowed ? isNear ? (Math.Min(shape.sides * 2, shape.sides + 12) + 2) / 3 * 3 : (shape.sides + 1) / 2 * 2
            : shape.grown && isNear ? shape.sides + 2 // or a bough would be a board
            : shape.sides;
        var sides = solid.Sides = Math.Max(3, corners);
        var across = Vector3.UnitX;
        var last = Vector3.Zero;
        for (var i = 0; i < rings.Count; i++)
        {
            var along = FindOther(rings, i, 1) - FindOther(rings, i, -1);
            along = along.LengthSquared() < 1e-10f ? Vector3.UnitY : Vector3.Normalize(along);
            if (Vector3.Dot(along, last) < -0.9f)
                along = -along; // back into a pot: corners stay opposite each other, or its sides would cross
            last = along;
            var right = across - along * Vector3.Dot(across, along);
            if (right.LengthSquared() < 0.05f)
                right = Vector3.UnitZ - along * along.Z;
            right = Vector3.Normalize(right);
            if (shape.grown)
                across = right; // from ring to ring, or a bough to the side would be wrung like a cloth
            var deep = Vector3.Cross(along, right);
            // Ridges wind a little, and some end where others begin.
            var (bark, winding) = (new Dice(rings[i].Centre), isFurrowed ? 0.25f * MathF.Sin(rings[i].Centre.Y * 2.1f) : 0);
            for (var side = 0; side < sides; side++)
            {
                // From near bark is broad plates with narrow furrows between them.
                var isPlated = isFurrowed && isNear;
                var isDeep = isPlated ? side % 3 == 2 : side % 2 == 1;
                var aside = !isPlated || isDeep ? 0 : side % 3 == 0 ? -0.3f : 0.3f;
                // Half a step on, so that a side and not an edge faces the front.
                var (sin, cos) = MathF.SinCos((side + 0.5f + winding + aside) * MathF.Tau / sides);
                var way = right * (sin * rings[i].Radius) + deep * (cos * rings[i].Depth);
                if (isFurrowed)
                {
                    var depth = (isDeep ? isPlated ? 0.9f : 0.65f : 0.2f) + bark.Around(0.3f); // uneven, or it would be a temple's column
                    way *= 1 - shape.furrows * depth;
                    solid.Lights.Add(1.06f - (isPlated ? 0.4f : 0.3f) * depth);
                }
                if (isFurrowed && i > 0 && i + 1 < rings.Count)
                    way += along * (bark.Around(0.3f) * Math.Min(Vector3.Distance(rings[i - 1].Centre, rings[i].Centre), Vector3.Distance(rings[i].Centre, rings[i + 1].Centre))); // plates of bark don't end at one height
                solid.Add(rings[i].Centre + (!isDeep ? way - along * (shape.points * 0.6f * rings[i].Radius) : way * (1 - shape.points)));
            }
        }
        for (var i = 0; i + 1 < rings.Count; i++)
        {
            var first = (int)((1 + new Dice(rings[i].Centre).Around(1)) * sides);
            for (var side = 0; side < sides; side++)
            {
                var (a, b, place) = (i * sides + side, i * sides + (side + 1) % sides, (side + first) % 4);
                if (!shape.grown || rings[i].Colour is not { } mark || place > 1)
                {
                    solid.Face(a, a + sides, b + sides, b, shape.grown ? null : rings[i].Colour);
                    continue;
                }
                // Marks on bark are short, and end in a point on both sides.
                solid.Face(a, b + sides, b, place == 0 ? mark : null);
                solid.Face(a, a + sides, b + sides, place == 1 ? mark : null);
            }
        }
        var open = solid.Faces.Count;
        if (rings.Count > 0)
        {
            solid.Cap(0, sides, rings[0], turned: true);
            solid.Cap((rings.Count - 1) * sides, sides, rings[^1], turned: false);
        }
        while (hasFurrows && solid.Lights.Count < solid.Points.Count)
            solid.Lights.Add(isFar ? FarBark : 1);
        solid.CheckTubeSide();
        // What stands in the ground needs no lower end, and blades of grass are many.
        if (shape.grows && solid.Faces.Count >= open + sides)
            solid.Faces.RemoveRange(open, sides);
        return solid;
    }

    // Where a rim begins two rings have one centre, which says nothing about the way.
    private static Vector3 FindOther(List<Ring> rings, int from, int step)
    {
        for (var i = from + step; i >= 0 && i < rings.Count; i += step)
        {
            if (rings[i].Centre != rings[from].Centre)
                return rings[i].Centre;
        }
        return rings[from].Centre;
    }

    private void Cap(int first, int sides, Ring ring, bool turned)
    {
        if (ring.Radius <= 0 && ring.Depth <= 0)
            return;
        var middle = Add(ring.Centre);
        for (var side = 0; side < sides; side++)
        {
            var (a, b) = (first + side, first + (side + 1) % sides);
            if (turned)
                Face(middle, a, b, ring.Colour);
            else
                Face(middle, b, a, ring.Colour);
        }
    }

    // A closed solid has a positive volume if its faces look outward.
    private void CheckTubeSide()
    {
        var volume = 0f;
        foreach (var face in Faces)
            volume += Vector3.Dot(face.Middle(Points), face.Normal(Points));
        for (var i = 0; volume < 0 && i < Faces.Count; i++)
            Faces[i] = Faces[i].Turned;
    }

    public static Solid Sheet(ModelShape shape)
    {
        var solid = new Solid();
        var scale = new Vector2(shape.size.X, shape.size.Y);
        var outline = shape.outline.ConvertAll(corner => corner * scale);
        var count = outline.Count;
        if (count < 3)
            return solid;
        var half = shape.size.Z / 2;
        var middle = Vector2.Zero;
        foreach (var corner in outline)
            middle += corner / count;
        var area = 0f;
        for (var i = 0; i < count; i++)
        {
            var (p, q) = (outline[i], outline[(i + 1) % count]);
            area += p.X * q.Y - q.X * p.Y;
        }
        foreach (var depth in new[] { -half, half })
        {
            foreach (var corner in outline)
                solid.Add(new Vector3(corner, shape.sharp ? 0 : depth));
            solid.Add(new Vector3(middle, depth));
        }
        for (var i = 0; i < count; i++)
        {
            var (a, b) = area > 0 ? (i, (i + 1) % count) : ((i + 1) % count, i);
            solid.Face(count, b, a);
            solid.Face(2 * count + 1, a + count + 1, b + count + 1);
            if (!shape.sharp)
                solid.Face(a, b, b + count + 1, a + count + 1);
        }
        return solid;
    }
}
