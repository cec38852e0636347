using System.Numerics;

namespace Engine.Pictures;

/// <summary>The triangles of paving, steps and copings. Steps have closed joints; paving has sunk into the ground, and earth lies between its stones.</summary>
internal sealed class StoneWayMesh
{
    private const float StepWidth = 0.7f;
    private const float Worn = 0.022f; // as much lower than its middle an edge is
    private const float LeastEdge = 0.025f;
    private const float MostEdge = 0.07f;
    private const float Uneven = 0.012f;
    private const float JutsOut = 0.12f; // the share of its row: with edges in one line a flight would be of boards
    private const float Foot = 1; // deep: beside a flight the slope may fall away

    private const float SlabWidth = 0.52f;
    private const int SlabCorners = 8;
    private const float SlabLift = 0.03f; // above the ground
    private const float SlabTilt = 0.012f; // at its rim
    private const float SlabDepth = 0.05f; // its rim goes down into the earth
    private const float Gap = 0.03f; // the share of half a slab that earth covers, at least
    private const float Ragged = 0.05f;
    private const float MostCut = 0.5f; // of a corner
    private const float Frays = 4.5f; // metres from an end to where all stones lie
    private const float Lost = 0.04f; // the share of them that is gone elsewhere
    private const float LostBeside = 0.16f; // and along its borders

    private const int Flight = 3; // fewer steps hold no slope
    private const int CopedRows = 2; // by one stone
    private const float CopingWidth = 0.34f;
    private const float CopingHeight = 0.1f;
    private const float CopingsGone = 0.5f; // their share: two whole rows beside steps would be the rails of a railway
    private const float CopingStray = 0.35f; // as a share of its width and height
    private const float CopingLaps = 0.06f; // over the slabs, whose edge is bent and not straight

    private const byte Dark = 58; // of 63: the foot of a step
    private const float JointLight = 0.42f; // of a slab's own: earth lies there
    private const int Courses = 3; // below a step: where the slope falls away beside a flight one sees them
    private const float CourseLight = 0.6f; // at the lower edge of each
    private const float ToneReach = 0.1f;
    private const float Trodden = 0.3f; // the share of slabs that more feet have polished than others
    private const float Polished = 1.16f;

    private const float Base = 4; // metres below the stones: from 3 on stone.glsl takes them for none that lie in earth, or steps would have blades before them

    private readonly StoneWayRows rows;
    private readonly List<Colour> colours;
    private readonly Vector3 origin;
    private readonly List<MeshVertex> corners = [];
    private readonly List<ushort> indices = [];

    private StoneWayMesh(StoneWayRows rows, List<Colour> colours)
    {
        (this.rows, this.colours) = (rows, colours);
        var (first, last) = (rows.TopOf(0, 0, 0), rows.TopOf(rows.Count - 1, 1, 0));
        origin = (first.Y > last.Y ? last : first) - Vector3.UnitY * Base;
    }

    public static (Mesh Mesh, Vector3 Origin) Make(Terrain terrain, StoneWayRows rows, List<Colour> colours, bool hasCopings, bool frayedStart = false, bool frayedEnd = false)
    {
        var made = new StoneWayMesh(rows, colours);
        for (int row = 0, end; row < rows.Count; row = end)
        {
            // A flight of steps, or what lies between two of them.
            for (end = row + 1; end < rows.Count && rows.IsStep(end) == rows.IsStep(row);)
                end++;
            var isCoped = hasCopings && rows.IsStep(row) && end - row >= Flight;
            for (var i = row; i < end; i++)
            {
                if (rows.IsStep(i))
                    made.AddStep(i);
                else
                    made.AddPaving(terrain, i, Math.Min(frayedStart ? rows.DistanceTo(0, i) : Frays, frayedEnd ? rows.DistanceTo(rows.Count - 1, i) : Frays) / Frays);
            }
            for (var i = row; isCoped && i < end; i += CopedRows)
            {
                made.AddCoping(terrain, i, Math.Min(i + CopedRows, end), -1);
                made.AddCoping(terrain, i, Math.Min(i + CopedRows, end), 1);
            }
        }
        var mesh = new Mesh { Name = "stone way" };
        mesh.Set([.. made.corners], [.. made.indices]);
        return (mesh, made.origin);
    }

    private void AddStep(int row)
    {
        var dice = new Dice(rows.TopOf(row, 0.5f, 0));
        var slabs = Math.Max(1, Numbers.RoundToInt(rows.Width / StepWidth));
        var from = -1f;
        for (var i = 1; i <= slabs; i++)
        {
            var to = JointAfter(row, i, slabs, ref dice);
            var (begins, ends) = (-JutsOut / 2 + dice.Around(JutsOut / 2), 1 + JutsOut / 2 + dice.Around(JutsOut / 2));
            Span<Vector3> top = [rows.TopOf(row, begins, from), rows.TopOf(row, begins, to), rows.TopOf(row, ends, to), rows.TopOf(row, ends, from)];
            var raised = dice.Around(Uneven);
            foreach (ref var corner in top)
                corner.Y += raised;
            AddStone(top, Paint(ref dice), ref dice);
            from = to;
        }
    }

    /// <param name="whole">0 where it ends in single stones, 1 where it is as it was laid.</param>
    private void AddPaving(Terrain terrain, int row, float whole)
    {
        var dice = new Dice(rows.TopOf(row, 0.5f, 0));
        var slabs = Math.Max(1, Numbers.RoundToInt(rows.Width / SlabWidth));
        var from = -1f;
        for (var i = 1; i <= slabs; i++)
        {
            var to = JointAfter(row, i, slabs, ref dice);
            // Its borders go first, so that it runs out in a tongue.
            var lost = 0.95f * MathF.Pow(1 - whole, 1.5f) + (slabs > 2 && (i == 1 || i == slabs) ? LostBeside + 0.5f * (1 - whole) : Lost);
            var (isLost, paint) = (dice.Around(0.5f) + 0.5f < lost, Paint(ref dice));
            if (!isLost || slabs <= 2)
                AddSlab(terrain, row, from, to, paint, ref dice);
            from = to;
        }
    }

    // No joint goes on into the next row.
    private static float JointAfter(int row, int slab, int slabs, ref Dice dice) =>
        slab < slabs ? 2f * slab / slabs - 1 + (row % 2 - 0.5f) * 0.9f / slabs + dice.Around(0.25f / slabs) : 1;

    // Nobody has fitted them, and wheels have rounded them: none is square.
    private void AddSlab(Terrain terrain, int row, float from, float to, Colour colour, ref Dice dice)
    {
        Span<Vector3> rim = stackalloc Vector3[SlabCorners], top = stackalloc Vector3[SlabCorners];
        var (leansTo, ahead, cut) = (dice.Around(MathF.PI), dice.Around(Ragged), 0f);
        for (var i = 0; i < SlabCorners; i++)
        {
            // Two for each corner, which has broken off.
            cut = i % 2 == 0 ? MostCut / 2 + dice.Around(MostCut / 2) : cut;
            var reach = 1 - Gap - Ragged + dice.Around(Ragged);
            var (x, z) = i % 2 == 0 ? (reach, reach - cut) : (reach - cut, reach);
            (x, z) = (i / 2) switch { 0 => (x, z), 1 => (-z, x), 2 => (-x, -z), _ => (z, -x) };
            z += ahead;
            var raised = SlabLift + SlabTilt * MathF.Cos(i * MathF.Tau / SlabCorners - leansTo);
            rim[i] = Corner(x, z, -SlabDepth);
            top[i] = Corner(x * 0.88f, z * 0.88f, raised);
        }
        var middle = Corner(0, 0, SlabLift + 0.004f);
        var up = Vector3.Zero;
        for (var i = 0; i < SlabCorners; i++)
            up += Vector3.Cross(top[(i + 1) % SlabCorners] - middle, top[i] - middle);
        up = Vector3.Normalize(up.Y < 0 ? -up : up);
        var first = corners.Count;
        Add(middle, up, colour, 0);
        for (var i = 0; i < SlabCorners; i++)
        {
            var outward = Vector3.Normalize((top[i] - middle) with { Y = 0 });
            Add(top[i], Vector3.Normalize(up + 0.25f * outward), colour * 0.97f, 0);
            Add(rim[i], Vector3.Normalize(up + 0.8f * outward), colour * JointLight, Dark / 2);
        }
        for (var i = 0; i < SlabCorners; i++)
        {
            var (here, next) = (first + 1 + 2 * i, first + 1 + 2 * ((i + 1) % SlabCorners));
            foreach (var corner in (ReadOnlySpan<int>)[first, next, here, here, next, next + 1, here, next + 1, here + 1])
                indices.Add((ushort)corner);
        }

        Vector3 Corner(float aside, float along, float raised)
        {
            var place = rows.PlaceOf(row, (along + 1) / 2, float.Lerp(from, to, (aside + 1) / 2));
            return new Vector3(place.X, terrain.HeightAt(place.X, place.Y) + raised, place.Y);
        }
    }

    private void AddCoping(Terrain terrain, int from, int to, int side)
    {
        var dice = new Dice(rows.TopOf(from, 0, side));
        if (dice.Around(0.5f) + 0.5f < CopingsGone)
            return;
        var (width, raised) = (CopingWidth * (1 + dice.Around(CopingStray)), CopingHeight * (1 + dice.Around(CopingStray)));
        var (inner, outer) = (side * (1 - 2 * CopingLaps / rows.Width), side * (1 + 2 * width / rows.Width));
        var (begins, ends) = (Height(from), Height(to));
        Span<Vector3> top = [Corner(from, inner, begins), Corner(from, outer, begins), Corner(to, outer, ends), Corner(to, inner, ends)];
        if (side < 0)
            (top[0], top[1], top[2], top[3]) = (top[1], top[0], top[3], top[2]);
        AddStone(top, Paint(ref dice), ref dice);

        Vector3 Corner(int line, float aside, float height)
        {
            var place = line < rows.Count ? rows.PlaceOf(line, 0, aside) : rows.PlaceOf(line - 1, 1, aside);
            return new Vector3(place.X, height, place.Y);
        }

        float Height(int line)
        {
            var beside = Corner(line, outer, 0);
            var height = terrain.HeightAt(beside.X, beside.Z);
            if (line > 0)
                height = Math.Max(height, rows.TopOf(line - 1, 1, side).Y);
            if (line < rows.Count)
                height = Math.Max(height, rows.TopOf(line, 0, side).Y);
            return height + raised;
        }
    }

    private Colour Paint(ref Dice dice)
    {
        var tone = 1 + dice.Around(ToneReach);
        return colours[(int)((dice.Around(0.499f) + 0.5f) * colours.Count)] * (dice.Around(0.5f) + 0.5f < Trodden ? tone * Polished : tone);
    }

    /// <param name="top">Its corners, from the left one in front of it around to the left one behind.</param>
    private void AddStone(ReadOnlySpan<Vector3> top, Colour colour, ref Dice dice)
    {
        var middle = (top[0] + top[1] + top[2] + top[3]) / 4;
        Span<Vector3> inner = stackalloc Vector3[4];
        for (var i = 0; i < 4; i++)
        {
            var (before, after) = (top[(i + 3) % 4] - top[i], top[(i + 1) % 4] - top[i]);
            inner[i] = top[i] + before * Share(before, ref dice) + after * Share(after, ref dice);
        }
        AddFace(inner[0], inner[1], inner[2], inner[3], Vector3.UnitY, colour, colour, 0);
        for (var i = 0; i < 4; i++)
        {
            var (from, to) = (top[i] - Vector3.UnitY * Worn, top[(i + 1) % 4] - Vector3.UnitY * Worn);
            var outward = (from + to) / 2 - middle;
            var down = Vector3.UnitY * Foot;
            AddFace(inner[i], inner[(i + 1) % 4], to, from, outward + Vector3.UnitY, colour, colour * (i > 0 ? JointLight : 1.08f), 0); // the front of a step catches the light
            for (var course = 0; course < Courses; course++)
            {
                var (above, below) = (down * course / Courses, down * (course + 1) / Courses);
                var tone = colour * (0.74f + dice.Around(0.06f));
                AddFace(from - above, to - above, to - below, from - below, outward with { Y = 0 }, tone, tone * CourseLight, (byte)(Dark / Courses));
            }
        }

        static float Share(Vector3 side, ref Dice dice) =>
            Math.Min((LeastEdge + MostEdge) / 2 + dice.Around((MostEdge - LeastEdge) / 2), side.Length() * 0.3f) / Math.Max(side.Length(), 0.01f);
    }

    /// <param name="low">Its colour at its last two corners.</param>
    /// <param name="nook">How dark it is there.</param>
    private void AddFace(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 outward, Colour colour, Colour low, byte nook)
    {
        var normal = Vector3.Normalize(Vector3.Cross(c - a, d - b));
        var isTurned = Vector3.Dot(normal, outward) < 0;
        if (isTurned)
            normal = -normal;
        if (outward.Y > 0)
            normal = Vector3.Normalize(normal + 2 * Vector3.UnitY); // or worn edges would make a flight of steps flicker from afar
        var first = corners.Count;
        Add(a, normal, colour, 0);
        Add(b, normal, colour, 0);
        Add(c, normal, low, nook);
        Add(d, normal, low, nook);
        foreach (var corner in isTurned ? (ReadOnlySpan<int>)[0, 2, 1, 0, 3, 2] : [0, 1, 2, 0, 2, 3])
            indices.Add((ushort)(first + corner));
    }

    private void Add(Vector3 place, Vector3 normal, Colour paint, byte dark) =>
        corners.Add(new MeshVertex { Position = place - origin, Normal = normal, Colour = paint.ToBytes(), Shine = (byte)(MeshVertex.Stone + dark) });
}
