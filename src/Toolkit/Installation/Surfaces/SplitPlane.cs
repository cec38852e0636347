using Engine.Pictures;
using InputManager = Torvane.InputManager;

namespace Toolkit;

/// <summary>
/// A picture of many square tiles that flee from the pointer and drift back when it's far away. It's 1 metre wide and high,
/// times its object's scale.
/// </summary>
[HookOrder(LateFrame = 70)]
public class SplitPlane : Component, ISurface
{
    public const int TotalColumn = 152;
    public const int TotalRow = 84;

    private const float startVelocity = 0.5f;
    private const float acceratorRate = 2;
    private const int Total = TotalColumn * TotalRow;

    // Squares of pixels.
    private const float PushReach = 3.6e5f;
    private const float MoveReach = 7.2e5f;
    private const float PushStrength = 1e-7f;

    public Texture? Texture { get; set; }

    private static readonly Vector2 tileSize = new(1f / TotalColumn, 1f / TotalRow);

    private readonly DrawList list = new();

    // All by tile, row by row from the bottom. A tile keeps its shape, so one corner tells where it is.
    private readonly Vector2[] markPositions = new Vector2[Total];
    private readonly int[] markIndices = new int[Total];
    private readonly Vector2[] vertices = new Vector2[Total];
    private readonly Vector2[] lastVertices = new Vector2[Total];
    private readonly Vector2[] accerators = new Vector2[Total];
    private readonly Vector2[] velocities = new Vector2[Total];

    /// <summary>Where each tile is felt on the screen, in pixels.</summary>
    public ReadOnlySpan<Vector2> MarkPositions => markPositions;

    /// <summary>The same pixels' numbers in a frame that is turned upside down.</summary>
    public ReadOnlySpan<int> MarkIndices => markIndices;

    /// <summary>Where the lower left corner of each tile is now.</summary>
    public ReadOnlySpan<Vector2> Corners => lastVertices;

    protected override void OnCreated()
    {
        var (width, height) = (Engine.Devices.Screen.Width, Engine.Devices.Screen.Height);
        var cell = new Vector2(width / TotalColumn, height / TotalRow);
        var half = new Vector2(width / (2 * TotalColumn), height / (2 * TotalRow));
        for (var i = 0; i < Total; i++)
        {
            var place = new Vector2(i % TotalColumn, i / TotalColumn);
            var mark = markPositions[i] = cell * 0.5f + cell * place + half;
            markIndices[i] = width * (height - (int)mark.Y) + (width - (int)mark.X);
            vertices[i] = lastVertices[i] = place * tileSize - new Vector2(0.5f);
        }
    }

    protected override void OnEnabled() => Overlay.Add(list);

    protected override void OnDisabled() => Overlay.Remove(list);

    protected override void OnFrame()
    {
        var pointer = InputManager.MousePosition();
        var at = new Vector2(pointer.X, pointer.Y);
        var delta = Time.Delta;
        for (var i = 0; i < Total; i++)
        {
            var way = markPositions[i] - at;
            var squared = way.LengthSquared();
            if (squared > MoveReach)
            {
                lastVertices[i] += (vertices[i] - lastVertices[i]) * (acceratorRate * delta);
                accerators[i] = velocities[i] = Vector2.Zero;
                continue;
            }
            var direction = way.Normalized();
            velocities[i] += accerators[i] * (acceratorRate * delta);
            accerators[i] += direction * Math.Max((PushReach - squared) * PushStrength, 0);
            lastVertices[i] += (velocities[i] + direction * startVelocity) * delta;
        }
    }

    protected override void OnLateFrame()
    {
        list.Clear();
        list.World = Transform.ToMatrix();
        list.Add(Texture, null, Total * 4, Total * 6, out var corners, out var order, out var first);
        var white = Colour.White.ToBytes();
        for (var i = 0; i < Total; i++)
        {
            var (low, high) = (lastVertices[i], lastVertices[i] + tileSize);
            // Pictures are counted from their top.
            var (left, right) = (vertices[i].X + 0.5f, vertices[i].X + 0.5f + tileSize.X);
            var (bottom, top) = (0.5f - vertices[i].Y, 0.5f - vertices[i].Y - tileSize.Y);
            corners[i * 4] = new FlatVertex(low, new Vector2(left, bottom), white);
            corners[i * 4 + 1] = new FlatVertex(new Vector2(high.X, low.Y), new Vector2(right, bottom), white);
            corners[i * 4 + 2] = new FlatVertex(high, new Vector2(right, top), white);
            corners[i * 4 + 3] = new FlatVertex(new Vector2(low.X, high.Y), new Vector2(left, top), white);
            var corner = first + i * 4;
            order[i * 6] = order[i * 6 + 3] = corner;
            order[i * 6 + 1] = corner + 1;
            order[i * 6 + 2] = order[i * 6 + 4] = corner + 2;
            order[i * 6 + 5] = corner + 3;
        }
    }
}
