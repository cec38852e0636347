/*
 * Sets up a small scene for looking at one object or one terrain, and drives its camera. Add makes
 * the sun, an optional ground disc and the camera, and returns the component, to which Show or
 * ShowLand then gives something to frame. In each late frame the camera orbits a middle point by
 * pitch, yaw and distance; Fit measures a shown object once to choose that point and distance.
 */
using System.Numerics;
using Engine;
using Engine.Devices;
using Engine.Pictures;

namespace Client;

/// <summary>Ground, sun and a camera that the mouse turns around what is shown.</summary>
internal sealed class Stage : Component
{
    private GameObject? shown;
    private Vector3 middle;
    private float distance = 4;
    private float pitch = 12;
    private float yaw = 205;
    private bool isFitted;

    public static Stage Add(bool hasGround = true)
    {
        var sun = new GameObject("Sun");
        sun.Transform.Euler = new Vector3(44, 240, 0);
        sun.Add<Sun>();
        if (hasGround)
        {
            var ground = Definition.Make<Model>("Ground");
            ground.shapes.Add(new ModelShape
            {
                kind = ShapeKind.Tube,
                colour = "#7b9758",
                sides = 48,
                mottle = 0,
                rings = [new Ring(new Vector3(0, -0.3f, 0), 90, 90, null), new Ring(default, 90, 90, null)]
            });
            new GameObject("Ground").Add<ModelView>().Model = ground;
        }
        var camera = new GameObject("Camera");
        camera.Add<Camera>().FieldOfView = 38;
        return camera.Add<Stage>();
    }

    public void Show(GameObject item) => shown = item;

    public void ShowLand(Terrain terrain)
    {
        new GameObject(terrain.Name).Add<TerrainView>().Terrain = terrain;
        (middle, distance, pitch, isFitted) = (new Vector3(terrain.middle.X, terrain.level + 2, terrain.middle.Y), terrain.size.X * 0.45f, 22, true);
    }

    protected override void OnLateFrame()
    {
        if (!isFitted && shown.Exists())
            Fit(shown);
        if (Mouse.IsHeld(MouseButton.Left) || Mouse.IsHeld(MouseButton.Right))
        {
            yaw += Mouse.Move.X * 0.4f;
            pitch = Math.Clamp(pitch - Mouse.Move.Y * 0.3f, -5, 88);
        }
        distance *= MathF.Pow(0.9f, Mouse.Scroll.Y);
        Transform.Euler = new Vector3(pitch, yaw, 0);
        // Stepping back from the middle along the view direction keeps the middle in the centre of
        // the picture, so the rotation has to be set first.
        Transform.Position = middle - Transform.Forward * distance;
    }

    // Things that are held may lie below the origin; they are lifted onto the ground.
    private void Fit(GameObject item)
    {
        // The corners start inverted, so that the first vertex replaces both. Without any vertex
        // low.X stays above high.X, and the default box below is used.
        var low = new Vector3(float.MaxValue);
        var high = new Vector3(float.MinValue);
        foreach (var view in item.GetAllInChildren<ModelView>())
        {
            if (view.Mesh is not { } mesh)
                continue;
            foreach (var vertex in mesh.Vertices)
            {
                // Vertices of a mesh with several bones count as relative to the item, others as
                // relative to their own view.
                var place = mesh.BoneCount > 1 ? item.Transform.ToWorld(vertex.Position) : view.Transform.ToWorld(vertex.Position);
                low = Vector3.Min(low, place);
                high = Vector3.Max(high, place);
            }
        }
        isFitted = true;
        if (low.X > high.X)
            (low, high) = (new Vector3(-1, 0, -1), new Vector3(1, 2, 1));
        if (low.Y < -0.05f)
        {
            // With low.Y at -0.4 and high.Y at 1.2 the item rises by 0.4, and the box becomes 0 to
            // 1.6 to match.
            item.Transform.Position -= new Vector3(0, low.Y, 0);
            (low.Y, high.Y) = (0, high.Y - low.Y);
        }
        middle = (low + high) / 2;
        distance = (high - low).Length() * 1.25f + 0.3f;
    }
}
