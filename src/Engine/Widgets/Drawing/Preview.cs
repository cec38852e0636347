using System.Numerics;
using Engine.Pictures;

namespace Engine.Widgets;

/// <summary>
/// Things of the world inside a panel: what hangs on <see cref="Stage"/> stands far from everything else, before a
/// camera of its own. Dragging turns it.
/// </summary>
public sealed class Preview : Graphic, IDrag
{
    // Drawn finer than it is shown, or thin things like brows would break up.
    private const float Fineness = 2;
    private const int Largest = 2048;
    private const float Apart = 200;
    private const float Field = 24;
    private const float NearestShare = 0.2f; // of the way to what is shown; nothing stands before that

    private static readonly List<GameObject> worlds = [];

    [Authored] private Model? model;
    [Authored] private float pitch = 8;
    [Authored] private float yaw = 200;
    [Authored] private float zoom = 1;
    [Authored] private bool isTurnable = true;

    private GameObject? world;
    private GameObject? stage;
    private Camera camera = null!;
    private Bounds bounds;

    /// <summary>The parent of what is shown; call <see cref="Frame"/> after changing it.</summary>
    public GameObject Stage
    {
        get
        {
            MakeWorld();
            return stage!;
        }
    }

    public Camera Camera
    {
        get
        {
            MakeWorld();
            return camera;
        }
    }

    /// <summary>The simplest thing to show.</summary>
    public Model? Model
    {
        get => model;
        set
        {
            model = value;
            Stage.GetOrAdd<ModelView>().Model = model;
            Frame();
        }
    }

    public float Yaw
    {
        get => yaw;
        set
        {
            yaw = value;
            Aim();
        }
    }

    public float Zoom
    {
        get => zoom;
        set
        {
            zoom = value;
            Aim();
        }
    }

    /// <summary>Moves the camera so that everything on the stage is seen.</summary>
    public void Frame()
    {
        var low = new Vector3(float.MaxValue);
        var high = new Vector3(float.MinValue);
        foreach (var view in Stage.GetAllInChildren<View>())
        {
            if (view.Mesh is not { VertexCount: > 0 } mesh)
                continue;
            foreach (var vertex in mesh.Vertices.AsSpan(0, mesh.VertexCount))
            {
                var point = world!.Transform.ToLocal(view.Transform.ToWorld(vertex.Position));
                (low, high) = (Vector3.Min(low, point), Vector3.Max(high, point));
            }
        }
        bounds = low.X > high.X ? new Bounds(new Vector3(0, 1, 0), new Vector3(2)) : new Bounds((low + high) / 2, high - low);
        Aim();
    }

    /// <summary>Looks at a part of the stage, whatever else stands there.</summary>
    public void Frame(Bounds part)
    {
        MakeWorld();
        bounds = part;
        Aim();
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (isTurnable)
            Yaw += pointer.Move.X / Canvas.ScreenScale * 0.6f;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        MakeWorld();
        world!.SetActive(true);
        if (model is not null)
            Model = model;
    }

    protected override void OnDisabled()
    {
        world?.SetActive(false);
        base.OnDisabled();
    }

    protected override void OnDestroyed() => world?.Destroy();

    protected override void Draw(Painter painter)
    {
        var size = Rect.Size * painter.Scale * Fineness;
        var width = Math.Clamp((int)size.X, 1, Largest);
        var height = Math.Clamp((int)size.Y, 1, Largest);
        if (Camera.Target is null || Camera.Target.Width != width || Camera.Target.Height != height)
        {
            Camera.Target = CameraTexture.MakeSmooth(width, height);
            Aim();
        }
        painter.Draw(Rect.Rect, Camera.Target, new Rectangle(0, 0, 1, 1), Shown);
    }

    private void MakeWorld()
    {
        if (world.Exists())
            return;
        world = new GameObject($"{Name} world");
        world.Transform.Position = new Vector3(TakePlace(world) * Apart, -1000, 0);
        stage = new GameObject("Stage", world);
        camera = new GameObject("Camera", world).Add<Camera>();
        camera.FieldOfView = Field;
        camera.HasShadows = false;
        camera.IsEvenlyLit = true;
        camera.Background = CameraBackground.Colour;
        // Shows through at the edges, so it is as dark as most panels.
        camera.BackgroundColour = Theme.Panel.WithAlpha(0);
        // The target is set before the first picture, or the camera would draw over the screen.
        camera.Target = new CameraTexture(1, 1);
    }

    // The first that is free: farther out numbers are too coarse to tell brows from the face behind them.
    private static int TakePlace(GameObject world)
    {
        var place = worlds.FindIndex(other => !other.Exists());
        if (place < 0)
        {
            worlds.Add(world);
            return worlds.Count - 1;
        }
        worlds[place] = world;
        return place;
    }

    private void Aim()
    {
        if (!world.Exists())
            return;
        var size = bounds.Size;
        var width = MathF.Sqrt(size.X * size.X + size.Z * size.Z);
        var reach = Math.Max(size.Y, width / Math.Max(0.1f, camera.Aspect)) / 2;
        var distance = (reach * 1.12f / MathF.Tan(Field * MathF.PI / 360) + width / 2) / Math.Max(0.05f, zoom);
        (camera.Near, camera.Far) = (distance * NearestShare, distance + Apart / 2);
        camera.Transform.LocalEuler = new Vector3(pitch, yaw, 0);
        camera.Transform.LocalPosition = bounds.Centre - Vector3.Transform(Vector3.UnitZ, camera.Transform.LocalRotation) * distance;
    }
}
