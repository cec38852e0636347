using System.Numerics;
using Engine.Devices;

namespace Engine.Pictures;

public enum CameraBackground
{
    Sky,
    Colour,

    /// <summary>Keeps what cameras of lower order have drawn.</summary>
    Nothing,
}

/// <summary>Looks along its object's forward axis.</summary>
public sealed class Camera : Component
{
    /// <summary>Nobody else can stand so near to whoever rides alone, or walks.</summary>
    public const float HorseBack = 0.5f;

    private const float GlassAtLens = 0.5f;
    private const float GlassShare = 0.65f; // of the way to its focus
    private const float GlassShareBeforeFaces = 0.25f;
    private const float FreedAroundBody = 1.6f;
    private const float FreedAroundFace = 0.5f;

    private static readonly List<Camera> all = [];

    /// <summary>The switched-on cameras, lowest order first.</summary>
    public static IReadOnlyList<Camera> All => all;

    /// <summary>Something hides the whole screen, so nothing of the world is drawn there.</summary>
    public static bool IsScreenCovered { get; set; }

    /// <summary>The first that draws to the screen.</summary>
    public static Camera? Main
    {
        get
        {
            foreach (var camera in all)
            {
                if (camera.Target is null)
                    return camera;
            }
            return null;
        }
    }

    /// <summary>Degrees from the lower to the upper edge.</summary>
    [Authored] private float fieldOfView = 60;
    [Authored] private float near = 0.1f;
    [Authored] private float far = 400;
    [Authored] private int order;
    [Authored] private int yieldingLayers;
    [Authored] private int bystanderLayers;
    [Authored] private CameraBackground background;
    [Authored] private Colour backgroundColour = new(0.1f, 0.12f, 0.15f);

    private double pictureAt = double.NegativeInfinity;

    public float FieldOfView { get => fieldOfView; set => fieldOfView = value; }

    public float Near { get => near; set => near = value; }

    public float Far { get => far; set => far = value; }

    public CameraBackground Background { get => background; set => background = value; }

    public Colour BackgroundColour { get => backgroundColour; set => backgroundColour = value; }

    public bool IsOrthographic { get; set; }

    /// <summary>Half the height of what an orthographic camera sees.</summary>
    public float OrthographicSize { get; set; } = 5;

    /// <summary>Where it looks, if leaves mustn't hide that: those on the way to it are left out.</summary>
    public Vector3? Focus { get; set; }

    /// <summary>Who mustn't be hidden either, and from 0 to 1 how much that counts.</summary>
    public Vector4[] Shown { get; } = new Vector4[4];

    /// <summary>The first of them: things give way before him, not only trees.</summary>
    public ref Vector4 Foe => ref Shown[0];

    /// <summary>Of its focus and of that one only the faces have to be seen: a counter before them and an awning above stay whole.</summary>
    public bool ShowsFaces { get; set; }

    /// <summary>
    /// Metres from the lens up to which one looks through whatever is too large to vanish: more while that one has to be seen. A string that
    /// touches the lens would be a beam across the picture.
    /// </summary>
    public float GlassUpTo => Focus is { } focus
        ? Math.Max(GlassAtLens, Foe.W * (ShowsFaces ? GlassShareBeforeFaces : GlassShare) * Vector3.Distance(Transform.Position, focus))
        : 0;

    /// <summary>Metres around both within which one looks through it, too.</summary>
    public float FreedAround => ShowsFaces ? FreedAroundFace : FreedAroundBody;

    /// <summary>They never vanish altogether, however near they stand: who isn't seen can't be fought.</summary>
    public IReadOnlyList<Transform> Fought { get; set; } = [];

    /// <summary>Two who talk. Nobody else is seen between them, nor before them.</summary>
    public (Transform One, Transform Other)? Talk { get; set; }

    /// <summary>Metres around the first of them within which there are only those who ride with him, and what they ride on.</summary>
    public float Saddle { get; set; } = HorseBack;

    /// <summary>What it has no room before. That goes as well, however large it is.</summary>
    public GameObject? Passed { get; set; }

    /// <summary>Seconds since its last picture: whatever fades has gone on all the while.</summary>
    public float SincePicture => Math.Max(Time.UnscaledDelta, (float)(Time.UnscaledNow - pictureAt));

    /// <summary>A bit for each layer whose stiff models don't hide the focus either. What one stands on is still drawn.</summary>
    public int YieldingLayers { get => yieldingLayers; set => yieldingLayers = value; }

    /// <summary>A bit for each layer whose people and animals nobody fights: they needn't be right before the lens to vanish.</summary>
    public int BystanderLayers { get => bystanderLayers; set => bystanderLayers = value; }

    /// <summary>The part of the screen or target that is drawn to, 0 to 1 from the bottom left.</summary>
    public Rectangle Viewport { get; set; } = new(0, 0, 1, 1);

    /// <summary>A bit for each layer that is drawn.</summary>
    public int LayerMask { get; set; } = ~0;

    /// <summary>How far each layer is drawn; 0 means as far as the camera sees.</summary>
    public float[]? LayerDistances { get; set; }

    /// <summary>Those are measured from the camera itself, not along its view.</summary>
    public bool HasRoundLayers { get; set; }

    public bool HasShadows { get; set; } = true;

    /// <summary>Things are drawn with as much detail as if they were so many times as far away.</summary>
    public float Coarseness { get; set; } = 1;

    /// <summary>At any hour lit as by day, without haze and lamps: maps from above, faces from where one looks at them.</summary>
    public bool IsEvenlyLit { get; set; }

    /// <summary>Draws into a texture in place of the screen.</summary>
    public CameraTexture? Target { get; set; }

    public int Order
    {
        get => order;
        set
        {
            order = value;
            Sort();
        }
    }

    public float PixelWidth => (Target?.Width ?? Screen.Width) * Viewport.Width;

    public float PixelHeight => (Target?.Height ?? Screen.Height) * Viewport.Height;

    public float Aspect => PixelHeight > 0 ? PixelWidth / PixelHeight : 1;

    /// <summary>Half the height of what it sees a metre away.</summary>
    public float HalfHeight => MathF.Tan(Math.Clamp(fieldOfView, 1, 179) * MathF.PI / 360);

    /// <summary>How many a metre takes that is a metre away.</summary>
    public float PixelsOfMetre => PixelHeight / 2 / HalfHeight;

    /// <summary>World to camera space: x right, y up, z forward.</summary>
    public Matrix4x4 ViewMatrix
    {
        get
        {
            var turn = Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Transform.Rotation));
            return Matrix4x4.CreateTranslation(-Transform.Position) * turn;
        }
    }

    /// <summary>Camera space to -1..1 in all three directions.</summary>
    public Matrix4x4 ProjectionMatrix
    {
        get
        {
            var depth = Math.Max(1e-3f, far - near);
            var matrix = new Matrix4x4();
            if (IsOrthographic)
            {
                matrix.M22 = 1 / Math.Max(1e-4f, OrthographicSize);
                matrix.M11 = matrix.M22 / Aspect;
                matrix.M33 = 2 / depth;
                matrix.M43 = -(far + near) / depth;
                matrix.M44 = 1;
                return matrix;
            }
            matrix.M22 = 1 / HalfHeight;
            matrix.M11 = matrix.M22 / Aspect;
            matrix.M33 = (far + near) / depth;
            matrix.M34 = 1;
            matrix.M43 = -2 * far * near / depth;
            return matrix;
        }
    }

    public void MarkDrawn() => pictureAt = Time.UnscaledNow;

    /// <summary>Whether a ball of that layer is too far away to be drawn.</summary>
    public bool IsBeyondLayer(int layer, Vector3 centre, float radius)
    {
        if (LayerDistances is not { } distances || distances[layer] <= 0)
            return false;
        var way = centre - Transform.Position;
        return (HasRoundLayers ? way.Length() : Vector3.Dot(way, Transform.Forward)) - radius > distances[layer];
    }

    /// <summary>A ray through a point of the picture, 0 to 1 from the bottom left.</summary>
    public void ViewportToRay(Vector2 point, out Vector3 origin, out Vector3 direction)
    {
        var x = point.X * 2 - 1;
        var y = point.Y * 2 - 1;
        if (IsOrthographic)
        {
            var offset = new Vector3(x * OrthographicSize * Aspect, y * OrthographicSize, near);
            origin = Transform.Position + Vector3.Transform(offset, Transform.Rotation);
            direction = Transform.Forward;
            return;
        }
        direction = Vector3.Normalize(Vector3.Transform(new Vector3(x * HalfHeight * Aspect, y * HalfHeight, 1), Transform.Rotation));
        origin = Transform.Position + direction * near;
    }

    /// <summary>A ray through a pixel, counted from the bottom left.</summary>
    public void ScreenToRay(Vector2 pixel, out Vector3 origin, out Vector3 direction) =>
        ViewportToRay(PixelToViewport(pixel), out origin, out direction);

    /// <summary>Pixels from the bottom left; z is the distance before the camera and negative behind it.</summary>
    public Vector3 WorldToScreen(Vector3 point)
    {
        var place = Project(point);
        var x = Viewport.X * PixelWidth / Viewport.Width + (place.X * 0.5f + 0.5f) * PixelWidth;
        var y = Viewport.Y * PixelHeight / Viewport.Height + (place.Y * 0.5f + 0.5f) * PixelHeight;
        return new Vector3(x, y, place.Z);
    }

    /// <summary>Whether a point lies within the picture, even if something stands before it.</summary>
    public bool Contains(Vector3 point) => Project(point) is { X: > -1 and < 1, Y: > -1 and < 1, Z: > 0 };

    /// <summary>The world point at a pixel and a distance before the camera.</summary>
    public Vector3 ScreenToWorld(Vector3 pixelAndDistance)
    {
        ScreenToRay(new Vector2(pixelAndDistance.X, pixelAndDistance.Y), out _, out var direction);
        if (IsOrthographic)
        {
            ScreenToRay(new Vector2(pixelAndDistance.X, pixelAndDistance.Y), out var origin, out _);
            return origin + direction * (pixelAndDistance.Z - near);
        }
        return Transform.Position + direction * (pixelAndDistance.Z / Vector3.Dot(direction, Transform.Forward));
    }

    protected override void OnEnabled()
    {
        all.Add(this);
        Sort();
    }

    protected override void OnDisabled() => all.Remove(this);

    internal static void Reset()
    {
        all.Clear();
        IsScreenCovered = false;
    }

    // From -1 to 1 across the picture, and how far before the camera.
    private Vector3 Project(Vector3 point)
    {
        var seen = Vector3.Transform(point, ViewMatrix);
        var clip = Vector4.Transform(new Vector4(seen, 1), ProjectionMatrix);
        var w = MathF.Abs(clip.W) < 1e-6f ? 1e-6f : clip.W;
        return new Vector3(clip.X / w, clip.Y / w, seen.Z);
    }

    private Vector2 PixelToViewport(Vector2 pixel)
    {
        var left = Viewport.X * PixelWidth / Viewport.Width;
        var bottom = Viewport.Y * PixelHeight / Viewport.Height;
        return new Vector2((pixel.X - left) / PixelWidth, (pixel.Y - bottom) / PixelHeight);
    }

    // Cameras of one order keep the sequence in which they were switched on.
    private static void Sort()
    {
        for (var i = 1; i < all.Count; i++)
        {
            for (var j = i; j > 0 && all[j - 1].order > all[j].order; j--)
                (all[j - 1], all[j]) = (all[j], all[j - 1]);
        }
    }
}
