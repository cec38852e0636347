using System.Numerics;
using Engine.Pictures;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>What the sun sees around the camera: how far its light goes.</summary>
internal sealed class ShadowMap
{
    private const float Depth = 400;

    private uint framebuffer;
    private uint texture;
    private int size;

    public uint Texture => texture;

    /// <summary>World to the sun's picture, -1 to 1 in all three directions.</summary>
    public Matrix4x4 ToClip { get; private set; }

    public Vector3 Centre { get; private set; }

    public float Reach { get; private set; }

    public float TexelShare => 1f / size;

    /// <summary>Metres.</summary>
    public float TexelSize => 2 * Reach / size;

    /// <summary>How far a surface must lie behind another to be in its shadow, as a share of the depth.</summary>
    public float Bias => TexelSize / Depth;

    /// <summary>Of the map's depth.</summary>
    public static float Share(float metres) => metres / Depth;

    public void Aim(Camera camera, Quaternion sun, int wantedSize, float reach)
    {
        if (size != wantedSize)
            Make(wantedSize);
        Reach = reach;
        var centre = camera.Transform.Position + camera.Transform.Forward * (reach * 0.75f);
        var back = Quaternion.Conjugate(sun);
        // Moves in whole texels, so that edges don't crawl when the camera does; in two at once, as the ground looks them up in flat light.
        var seen = Vector3.Transform(centre, back);
        var step = 2 * 2 * reach / size;
        seen.X = MathF.Round(seen.X / step) * step;
        seen.Y = MathF.Round(seen.Y / step) * step;
        Centre = Vector3.Transform(seen, sun);
        var view = Matrix4x4.CreateFromQuaternion(back);
        view.Translation = new Vector3(-seen.X, -seen.Y, -seen.Z);
        ToClip = view * Matrix4x4.CreateScale(1 / reach, 1 / reach, 2 / Depth);
    }

    public void Begin()
    {
        Rlgl.EnableFramebuffer(framebuffer);
        Rlgl.Viewport(0, 0, size, size);
        Rlgl.ClearScreenBuffers();
    }

    private void Make(int wantedSize)
    {
        if (framebuffer != 0)
        {
            Rlgl.UnloadTexture(texture);
            Rlgl.UnloadFramebuffer(framebuffer);
        }
        size = wantedSize;
        framebuffer = Rlgl.LoadFramebuffer();
        Rlgl.EnableFramebuffer(framebuffer);
        texture = Rlgl.LoadTextureDepth(size, size, false);
        Rlgl.FramebufferAttach(framebuffer, texture, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.DisableFramebuffer();
    }
}
