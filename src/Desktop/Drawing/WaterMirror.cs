using System.Numerics;
using Engine;
using Engine.Devices;
using Engine.Pictures;

namespace Desktop.Drawing;

/// <summary>
/// What the water before a camera mirrors: the world as it is seen from as far below the surface as the camera is above.
/// From there all ground below the surface shows its back and isn't drawn.
/// </summary>
internal sealed class WaterMirror(TextureBuffers textures)
{
    private const int Share = 2; // of the screen's pixels along each side
    private const double LookEvery = 0.5;
    private const float Farthest = 45;
    private const float BesidePicture = 8; // whoever turns finds it mirrored already

    private Camera? camera;
    private WaterView? water;
    private double lookedAt = double.NegativeInfinity;

    public float Height { get; private set; }

    public Matrix4x4 ToClip { get; private set; }

    public Camera Camera => camera!;

    public CameraTexture Target => camera!.Target!;

    public uint Picture => textures.Find(Target);

    /// <summary>False if the camera sees no water near it.</summary>
    public bool Aim(Camera eye)
    {
        if (Math.Abs(Time.Now - lookedAt) > LookEvery)
        {
            lookedAt = Time.Now;
            FindWater(eye.Transform.Position + eye.Transform.Forward * 8, new Frustum(eye.ViewMatrix * eye.ProjectionMatrix));
        }
        var place = eye.Transform.Position;
        if (!water.Exists() || place.Y <= Height)
            return false;
        if (!camera.Exists())
        {
            camera = new GameObject("Mirror").Add<Camera>();
            camera.IsEnabled = false; // nobody else draws what it sees
            (camera.HasShadows, camera.Coarseness) = (false, 6); // ripples hide the rest
        }
        var (width, height) = (Math.Max(1, Screen.Width / Share), Math.Max(1, Screen.Height / Share));
        if (camera.Target?.Width != width || camera.Target.Height != height)
            camera.Target = new CameraTexture(width, height);
        (camera.FieldOfView, camera.Near, camera.Far, camera.LayerMask) = (eye.FieldOfView, eye.Near, eye.Far, eye.LayerMask);
        (camera.LayerDistances, camera.HasRoundLayers) = (eye.LayerDistances, eye.HasRoundLayers);
        camera.Transform.Position = place with { Y = 2 * Height - place.Y };
        // Left and right change places, as they must: the shader finds each point where this camera sees it.
        camera.Transform.Rotation = Angles.LookRotation(Turn(eye.Transform.Forward), -Turn(eye.Transform.Up));
        ToClip = camera.ViewMatrix * camera.ProjectionMatrix;
        return true;

        static Vector3 Turn(Vector3 way) => way with { Y = -way.Y };
    }

    /// <summary>
    /// Leaves out what lies below the surface, by laying the nearest plane of the picture there: otherwise the feet of posts would
    /// stand before what is mirrored, and be seen far behind them as bars across the water.
    /// </summary>
    public Matrix4x4 WithoutDepths(Matrix4x4 toClip)
    {
        Matrix4x4.Invert(toClip, out var fromClip);
        var surface = new Vector4(0, 1, 0, 0.03f - Height);
        var plane = Vector4.Transform(surface, Matrix4x4.Transpose(fromClip));
        surface *= 2 / Vector4.Dot(plane, new Vector4(MathF.Sign(plane.X), MathF.Sign(plane.Y), 1, 1));
        (toClip.M13, toClip.M23, toClip.M33, toClip.M43) =
            (surface.X - toClip.M14, surface.Y - toClip.M24, surface.Z - toClip.M34, surface.W - toClip.M44);
        return toClip;
    }

    // A stream has many heights. Only the one before the camera is mirrored.
    private void FindWater(Vector3 place, in Frustum seen)
    {
        (water, var nearest) = (null, Farthest * Farthest);
        foreach (var view in View.All)
        {
            if (view is not WaterView { Mesh: { } mesh } found)
                continue;
            foreach (var corner in mesh.Vertices)
            {
                var distance = Vector3.DistanceSquared(corner.Position, place);
                if (distance < nearest && seen.Meets(corner.Position, BesidePicture))
                    (water, nearest, Height) = (found, distance, corner.Position.Y);
            }
        }
    }
}
