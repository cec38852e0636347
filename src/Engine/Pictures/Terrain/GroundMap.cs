using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Pictures;

/// <summary>
/// A terrain seen from above, for shaders to look up: what the ground is coloured, how high grass stands there, and where
/// its surface lies.
/// </summary>
public sealed class GroundMap
{
    /// <summary>Metres that a pixel of the colours is wide.</summary>
    public const float Cell = 0.5f;

    /// <summary>Metres that a pixel of the contacts is wide.</summary>
    public const float ContactCell = 0.25f;

    /// <summary>Metres that the squares of grass are wide.</summary>
    public const float Square = 4;

    /// <summary>How many metres inside a path's border the map still tells places apart, and as many outside.</summary>
    public const float TrackDepth = 1.5f;

    /// <summary>From how far inside its border on a path is worn most.</summary>
    public const float WornDepth = 0.55f;

    /// <summary>The grass of bare ground, in bytes. Where there is none at all something covers it, and nothing may lie there.</summary>
    public const byte Bare = 4;

    private const int TrackCells = 2; // as wide as one of the tracks
    private const int PatchCells = 16;
    private const int SquareCells = (int)(Square / Cell);

    private readonly Terrain terrain;
    private readonly byte[] tallest;

    /// <param name="onPainted">Hears which share of it has just been painted.</param>
    public GroundMap(Terrain terrain, Action<float>? onPainted = null)
    {
        this.terrain = terrain;
        Colours = new Texture((int)(terrain.size.X / Cell), (int)(terrain.size.Y / Cell));
        Tracks = new Texture(Colours.Width / TrackCells, Colours.Height / TrackCells);
        Contacts = new Texture((int)(terrain.size.X / ContactCell), (int)(terrain.size.Y / ContactCell), TextureFormat.Opacity);
        Heights = new Texture(terrain.Columns + 1, terrain.Rows + 1) { IsSmooth = false };
        var paint = new GroundPaint(terrain, Crags);
        LeafLitter litter = null!;
        GroundShade shade = null!;
        StoneFeet feet = null!;
        Parallel.Invoke(() => litter = new LeafLitter(terrain), () => shade = new GroundShade(terrain), () => feet = new StoneFeet(terrain), () => GroundContacts.Lay(terrain, Contacts));
        var across = (Colours.Width + PatchCells - 1) / PatchCells;
        var patches = across * ((Colours.Height + PatchCells - 1) / PatchCells);
        Parallel.For(0, patches, i =>
        {
            PaintPatch(paint, litter, shade, feet, i % across * PatchCells, i / across * PatchCells);
            onPainted?.Invoke(1f / patches);
        });
        tallest = new byte[SquaresAcross * ((Colours.Height + SquareCells - 1) / SquareCells)];
        MeasureGrass();
        MeasureHeights();
        Drifts = FlowerDrift.Strew(this);
        HasBurntLand = terrain.regions.Exists(region => region.isBarren && GroundPaint.IsCharred(region));
    }

    public Terrain Terrain => terrain;

    internal Crags Crags => terrain.Crags;

    /// <summary>The ground's colour, and as its opacity the share of their full height that blades of grass have.</summary>
    public Texture Colours { get; }

    /// <summary>
    /// What feet, water and fallen leaves have bared, a metre a pixel: its colour, and as its opacity how far inside its border a
    /// place is. Shaders draw that border, because between pixels a colour would only fade.
    /// </summary>
    public Texture Tracks { get; }

    /// <summary>How near something stands on the ground, around the camera.</summary>
    public Texture Contacts { get; }

    /// <summary>One pixel a corner: the height in two bytes, then how far the ground leans along x and z.</summary>
    public Texture Heights { get; }

    public IReadOnlyList<FlowerDrift> Drifts { get; }

    /// <summary>The lowest height, and how far above it the highest is.</summary>
    public Vector2 HeightRange { get; private set; }

    /// <summary>The first corner, and the size.</summary>
    public Vector4 Area => new(terrain.middle.X - terrain.size.X / 2, terrain.middle.Y - terrain.size.Y / 2, terrain.size.X, terrain.size.Y);

    /// <summary>Without any, no dark earth is burnt.</summary>
    public bool HasBurntLand { get; }

    /// <summary>Metres from the camera within which blades are drawn.</summary>
    public float GrassDistance { get; set; }

    /// <summary>0 to 1: how many of them.</summary>
    public float GrassShare { get; set; } = 1;

    private int SquaresAcross => (Colours.Width + SquareCells - 1) / SquareCells;

    /// <summary>How the map of tracks tells that a place lies so many metres inside their border.</summary>
    internal static float TrackShare(float depth) => Math.Clamp(0.5f + 0.5f * depth / TrackDepth, 0, 1);

    /// <summary>The ground under the middle of a pixel of the colours.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public Vector3 PlaceOf(int column, int row)
    {
        var (x, z) = (Area.X + (column + 0.5f) * Cell, Area.Y + (row + 0.5f) * Cell);
        return new Vector3(x, terrain.HeightAt(x, z), z);
    }

    /// <summary>0 to 1: how high grass stands there.</summary>
    public float GrassAt(Vector2 place) => TurfAt(place) is > Bare and var grown ? grown / 255f : 0;

    /// <summary>0 to 1: how much of the ground around a place is bare rock.</summary>
    internal float BarenessAround(Vector2 place)
    {
        const float aside = 2;
        const int enough = 2; // of four
        var bare = 0;
        for (var i = 0; i < 4; i++)
            bare += TurfAt(place + new Vector2(i % 2 * 2 - 1, i / 2 * 2 - 1) * aside) == 0 ? 1 : 0;
        return Math.Min((float)bare / enough, 1);
    }

    // 0 is rock.
    private byte TurfAt(Vector2 place)
    {
        var column = Math.Clamp((int)((place.X - Area.X) / Cell), 0, Colours.Width - 1);
        var row = Math.Clamp((int)((place.Y - Area.Y) / Cell), 0, Colours.Height - 1);
        return Colours.Pixels[(row * Colours.Width + column) * 4 + 3];
    }

    /// <summary>0 to 1: how high the highest grass of a square is, counted from the first corner.</summary>
    public float TallestGrass(int column, int row) =>
        column < 0 || row < 0 || column >= SquaresAcross || row >= tallest.Length / SquaresAcross ? 0 : tallest[row * SquaresAcross + column] / 255f;

    // Most shapes are far from most patches.
    private void PaintPatch(GroundPaint paint, LeafLitter litter, GroundShade shade, StoneFeet feet, int firstColumn, int firstRow)
    {
        var middle = PlaceOf(firstColumn + PatchCells / 2, firstRow + PatchCells / 2);
        var near = terrain.Yards.FindAll(IsNear);
        near.AddRange(terrain.LowThings.Yards.FindAll(IsNear));
        near.AddRange(terrain.PaintedShapes.FindAll(IsNear));
        for (var row = firstRow; row < Math.Min(firstRow + PatchCells, Colours.Height); row++)
        {
            for (var column = firstColumn; column < Math.Min(firstColumn + PatchCells, Colours.Width); column++)
            {
                var place = PlaceOf(column, row);
                var colour = paint.At(place, near, out var bared);
                var pixel = Colours.Pixels.AsSpan((row * Colours.Width + column) * 4, 4);
                BitConverter.TryWriteBytes(pixel, feet.Thin(shade.Darken(litter.Cover(colour, column, row), column, row), column, row).ToBytes());
                pixel[3] = shade.IsBelowStone(column, row) || Crags.IsWall(place) || terrain.Clefts.Has(place) ? (byte)0 : Math.Max(pixel[3], Bare);
                if (column % TrackCells != 0 || row % TrackCells != 0 || column / TrackCells >= Tracks.Width || row / TrackCells >= Tracks.Height)
                    continue;
                bared = feet.Lay(litter.Lay(bared, colour, column, row), colour, column, row);
                BitConverter.TryWriteBytes(Tracks.Pixels.AsSpan((row / TrackCells * Tracks.Width + column / TrackCells) * 4), shade.Darken(bared, column, row).WithAlpha(bared.A).ToBytes());
            }
        }

        bool IsNear(TerrainShape shape) => shape.IsWithin(new Vector2(middle.X, middle.Z), shape.radius + shape.soft + PatchCells * Cell);
    }

    // The colours of neighbours run into one another.
    private void MeasureGrass()
    {
        for (var row = 0; row < Colours.Height; row++)
        {
            for (var column = 0; column < Colours.Width; column++)
            {
                var grown = Colours.Pixels[(row * Colours.Width + column) * 4 + 3];
                for (var z = Math.Max(row - 1, 0) / SquareCells; z <= Math.Min(row + 1, Colours.Height - 1) / SquareCells; z++)
                {
                    for (var x = Math.Max(column - 1, 0) / SquareCells; x <= Math.Min(column + 1, Colours.Width - 1) / SquareCells; x++)
                        tallest[z * SquaresAcross + x] = Math.Max(tallest[z * SquaresAcross + x], grown);
                }
            }
        }
    }

    private void MeasureHeights()
    {
        var (low, high) = (float.MaxValue, float.MinValue);
        for (var row = 0; row <= terrain.Rows; row++)
        {
            for (var column = 0; column <= terrain.Columns; column++)
            {
                var height = terrain.CornerAt(column, row).Y;
                (low, high) = (Math.Min(low, height), Math.Max(high, height));
            }
        }
        HeightRange = new Vector2(low, Math.Max(high - low, 0.01f));
        for (var row = 0; row <= terrain.Rows; row++)
        {
            for (var column = 0; column <= terrain.Columns; column++)
            {
                var height = (int)MathF.Round((terrain.CornerAt(column, row).Y - low) / HeightRange.Y * ushort.MaxValue);
                var normal = terrain.CornerNormalAt(column, row);
                var pixel = Heights.Pixels.AsSpan((row * Heights.Width + column) * 4, 4);
                (pixel[0], pixel[1]) = ((byte)(height >> 8), (byte)height);
                (pixel[2], pixel[3]) = ((byte)(normal.X * 127 + 127.5f), (byte)(normal.Z * 127 + 127.5f));
            }
        }
    }
}
