using System.Numerics;

namespace Engine.Pictures;

/// <summary>The triangles of slabs and copings, with worn edges and closed joints.</summary>
internal sealed class StoneWayMesh
{
    private const float SlabWidth = 0.9f;
    private const float Worn = 0.022f; // as much lower than its middle an edge is
    private const float LeastEdge = 0.025f;
    private const float MostEdge = 0.07f;
    private const float Uneven = 0.009f;
    private const float Sunk = 0.02f; // loose ones
    private const float Ragged = 0.05f; // of half the width: where paving ends beside
    private const float Joint = 0.1f; // deep
    private const float Foot = 1; // deep: beside a flight the slope may fall away

    private const int Flight = 3; // fewer steps hold no slope
    private const int CopedRows = 2; // by one stone
    private const float CopingWidth = 0.34f;
    private const float CopingHeight = 0.13f;
    private const float CopingsGone = 0.3f; // their share: two whole rows beside steps would be the rails of a railway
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
    private bool isLoose;
    private readonly List<MeshVertex> corners = [];
    private readonly List<ushort> indices = [];

    private StoneWayMesh(StoneWayRows rows, List<Colour> colours)
    {
        (this.rows, this.colours) = (rows, colours);
        var (first, last) = (rows.TopOf(0, 0, 0), rows.TopOf(rows.Count - 1, 1, 0));
        origin = (first.Y > last.Y ? last : first) - Vector3.UnitY * Base;
    }

    public static (Mesh Mesh, Vector3 Origin) Make(Terrain terrain, StoneWayRows rows, List<Colour> colours, bool hasCopings, bool isLoose = false)
    {
        var made = new StoneWayMesh(rows, colours) { isLoose = isLoose };
        for (int row = 0, end; row < rows.Count; row = end)
        {
            // A flight of steps, or what lies between two of them.
            for (end = row + 1; end < rows.Count && rows.IsStep(end) == rows.IsStep(row);)
                end++;
            var isCoped = hasCopings && rows.IsStep(row) && end - row >= Flight;
            for (var i = row; i < end; i++)
                made.AddRow(terrain, i, isCoped);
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

    private void AddRow(Terrain terrain, int row, bool isHeld)
    {
        var dice = new Dice(rows.TopOf(row, 0.5f, 0));
        var slabs = Math.Max(1, Numbers.RoundToInt(rows.Width / SlabWidth));
        var from = isHeld ? -1 : -1 + dice.Around(Ragged);
        for (var i = 1; i <= slabs; i++)
        {
            // No joint goes on into the next row.
            var to = i < slabs ? 2f * i / slabs - 1 + (row % 2 - 0.5f) * 0.5f / slabs + dice.Around(0.2f / slabs) : isHeld ? 1 : 1 + dice.Around(Ragged);
            var raised = dice.Around(Uneven) + Bulge(terrain, row, from, to);
            Span<Vector3> top = [rows.TopOf(row, 0, from), rows.TopOf(row, 0, to), rows.TopOf(row, 1, to), rows.TopOf(row, 1, from)];
            foreach (ref var corner in top)
                corner.Y += raised;
            if (isLoose)
                Shrink(top, ref dice);
            AddStone(top, Paint(ref dice), rows.IsStep(row) ? Foot : Joint, ref dice);
            from = to;
        }
    }

    // Nobody has fitted them: none is square, and earth lies between them.
    private static void Shrink(Span<Vector3> top, ref Dice dice)
    {
        var middle = (top[0] + top[1] + top[2] + top[3]) / 4 + new Vector3(dice.Around(0.06f), 0, dice.Around(0.06f));
        foreach (ref var corner in top)
            corner = Vector3.Lerp(corner, middle, 0.15f + dice.Around(0.12f)) - new Vector3(0, Sunk, 0);
    }

    // How far the ground would come through a slab that lies on it with its corners.
    private float Bulge(Terrain terrain, int row, float from, float to)
    {
        if (rows.IsStep(row))
            return 0;
        var (a, b, c, d) = (rows.TopOf(row, 0, from), rows.TopOf(row, 0, to), rows.TopOf(row, 1, to), rows.TopOf(row, 1, from));
        var highest = 0f;
        for (var i = 0; i <= 4; i++)
        {
            for (var j = 0; j <= 4; j++)
            {
                var place = Vector3.Lerp(Vector3.Lerp(a, b, j / 4f), Vector3.Lerp(d, c, j / 4f), i / 4f);
                highest = Math.Max(highest, terrain.HeightAt(place.X, place.Z) + StoneWayRows.Lift - place.Y);
            }
        }
        return highest;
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
        AddStone(top, Paint(ref dice), Foot, ref dice);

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
    /// <param name="deep">How far it goes down.</param>
    private void AddStone(ReadOnlySpan<Vector3> top, Colour colour, float deep, ref Dice dice)
    {
        var middle = (top[0] + top[1] + top[2] + top[3]) / 4;
        Span<Vector3> inner = stackalloc Vector3[4];
        for (var i = 0; i < 4; i++)
        {
            var (before, after) = (top[(i + 3) % 4] - top[i], top[(i + 1) % 4] - top[i]);
            inner[i] = top[i] + before * Share(before, ref dice) + after * Share(after, ref dice);
        }
        AddFace(inner[0], inner[1], inner[2], inner[3], Vector3.UnitY, colour, colour, 0);
        var courses = deep < Foot ? 1 : Courses;
        for (var i = 0; i < 4; i++)
        {
            var (from, to) = (top[i] - Vector3.UnitY * Worn, top[(i + 1) % 4] - Vector3.UnitY * Worn);
            var outward = (from + to) / 2 - middle;
            var down = Vector3.UnitY * deep;
            // The front of a step catches the light, and so does a slab that lies by itself.
            var isJoint = !isLoose && (i > 0 || deep < Foot);
            AddFace(inner[i], inner[(i + 1) % 4], to, from, outward + Vector3.UnitY, colour, colour * (isJoint ? JointLight : 1.08f), 0);
            for (var course = 0; course < courses; course++)
            {
                var (above, below) = (down * course / courses, down * (course + 1) / courses);
                var tone = colour * (0.74f + dice.Around(0.06f));
                AddFace(from - above, to - above, to - below, from - below, outward with { Y = 0 }, tone, tone * CourseLight, (byte)(Dark / courses));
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
        Add(a, colour, 0);
        Add(b, colour, 0);
        Add(c, low, nook);
        Add(d, low, nook);
        foreach (var corner in isTurned ? (ReadOnlySpan<int>)[0, 2, 1, 0, 3, 2] : [0, 1, 2, 0, 2, 3])
            indices.Add((ushort)(first + corner));

        void Add(Vector3 place, Colour paint, byte dark) =>
            corners.Add(new MeshVertex { Position = place - origin, Normal = normal, Colour = paint.ToBytes(), Shine = (byte)(MeshVertex.Stone + dark) });
    }
}
