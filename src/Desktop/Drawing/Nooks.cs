/*
 * Darkens corners and narrow gaps in three passes over a copy of the depths: one finds the shade
 * at half size, one softens it, and one multiplies it onto the picture. Draw needs the finished
 * depths of the solid things, and Lighting.Look must have run for this frame, since the lamps are
 * handed on from there. It binds framebuffers of its own and relies on restoreTarget to bring back
 * the caller's.
 */
using System.Numerics;
using Engine.Pictures;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>Darkens where things meet or stand close together: less of the sky's light gets there.</summary>
internal sealed class Nooks
{
    private const float Farthest = 85;
    private const float FarthestInSmoke = 55;
    private const float Behind = 0.3f; // metres; nearer things would shade themselves
    private const int DestinationColour = 0x0306; // the library has no name for it

    private readonly ShaderProgram find = new("glare.vert", "nooks.frag", "FIND");
    private readonly ShaderProgram soften = new("glare.vert", "nooks.frag", "SOFTEN");
    private readonly ShaderProgram lay = new("glare.vert", "nooks.frag", "LAY");
    /// <summary>
    /// The passes read no corners from buffers, yet a core OpenGL context draws nothing unless some
    /// vertex array is bound.
    /// </summary>
    private readonly uint emptyArray = Rlgl.LoadVertexArray();
    private readonly Depths depths = new();
    private RenderTexture2D found;
    private RenderTexture2D soft;

    /// <summary>After everything solid, and before whatever shines or lets light through.</summary>
    public void Draw(Camera camera, Lighting lighting, ShadowMap? shadows, int left, int bottom, int width, int height, uint target, Action restoreTarget)
    {
        if (!depths.Copy(target, left, bottom, width, height))
        {
            restoreTarget();
            return;
        }
        // Half the size, rounded up, so that an odd row or column is still covered: 1281 becomes
        // 641.
        if (found.Texture.Width != (width + 1) / 2 || found.Texture.Height != (height + 1) / 2)
            Make((width + 1) / 2, (height + 1) / 2);
        Rlgl.DisableDepthTest();
        Rlgl.DisableColorBlend();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableVertexArray(emptyArray);

        Begin(find, camera);
        Rlgl.EnableFramebuffer(found.Id);
        Rlgl.Viewport(0, 0, found.Texture.Width, found.Texture.Height);
        Matrix4x4.Invert(camera.ViewMatrix * camera.ProjectionMatrix, out var fromClip);
        find.Set("fromClip", fromClip);
        // How many pixels a length of 1 covers at distance 1. With a 90 degree view M22 is 1, so
        // 1080 rows give 540; the full height counts here, not the halved one.
        find.Set("scale", camera.ProjectionMatrix.M22 * height / 2);
        lighting.SetLamps(find);
        // With smoke at 0.5 the limit is 70, unless the haze ends sooner, and the range handed
        // over starts at 21.
        var farthest = Math.Min(Surroundings.Current.HazeEnd, float.Lerp(Farthest, FarthestInSmoke, Surroundings.Current.Smoke));
        find.Set("haze", new Vector2(farthest * 0.3f, farthest));
        find.Set("shadowBias", shadows is null ? 0f : shadows.Bias + ShadowMap.Share(Behind));
        if (shadows is not null)
        {
            find.Set("toShadow", shadows.ToClip);
            find.SetTexture("shadowMap", 1, shadows.Texture);
        }
        Rlgl.DrawVertexArray(0, 3);

        // The viewport of the first pass still holds, as both textures have the same size.
        Rlgl.EnableFramebuffer(soft.Id);
        Begin(soften, camera);
        soften.SetTexture("found", 1, found.Texture.Id);
        Rlgl.DrawVertexArray(0, 3);

        restoreTarget();
        Rlgl.Viewport(left, bottom, width, height);
        Rlgl.EnableColorBlend();
        // Colour becomes source times destination, so 0.6 laid over 0.5 gives 0.3 and white
        // changes nothing. The target's alpha is kept.
        Rlgl.SetBlendFactorsSeparate(DestinationColour, Rlgl.ZERO, Rlgl.ZERO, Rlgl.ONE, Rlgl.FUNC_ADD, Rlgl.FUNC_ADD);
        // A change of the mode lets go of program and corners.
        Rlgl.SetBlendMode(BlendMode.CustomSeparate);
        Rlgl.EnableVertexArray(emptyArray);
        Begin(lay, camera);
        lay.SetTexture("found", 1, soft.Texture.Id);
        lay.Set("corner", new Vector2(left, bottom));
        Rlgl.DrawVertexArray(0, 3);
        // Whatever the caller had set before, it gets blending off, and culling and depth test on.
        Rlgl.DisableColorBlend();
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthTest();
    }

    private void Begin(ShaderProgram program, Camera camera)
    {
        program.Use();
        program.SetTexture("depths", 0, depths.Texture);
        program.Set("range", new Vector2(camera.Near, camera.Far));
    }

    private void Make(int width, int height)
    {
        // Both textures are made and unloaded together, so one id answers for the two.
        if (found.Id != 0)
        {
            Raylib.UnloadRenderTexture(found);
            Raylib.UnloadRenderTexture(soft);
        }
        found = Targets.MakeFine(width, height);
        soft = Targets.MakeFine(width, height);
    }
}
