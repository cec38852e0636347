/*
 * Draws a whole frame in a fixed order: cameras that fill textures, the water's mirror image, the
 * views on the screen, and last the flat things over them. The views go straight to the window, or
 * through textures of their own if the scale is below 1 or smoothing by samples is off. The field
 * framebuffer tells which target is current; Begin and End keep it in step with the graphics card,
 * and the world's passes come back to it through restoreTarget.
 */
using Engine.Devices;
using Engine.Pictures;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>Everything that a frame shows: each camera's view in order, then what lies over them.</summary>
internal sealed class Picture
{
    private readonly TextureBuffers textures = new();
    private readonly WorldPicture world;
    private readonly FlatPicture flat;
    private readonly SmoothEdges edges = new();
    private readonly Action restoreTarget;
    private readonly WaterMirror mirror;
    private uint framebuffer; // 0 is the screen's
    /// <summary>
    /// Both are made together and have the same size: one takes the raw picture, the other the one
    /// that is stretched over the window.
    /// </summary>
    private CameraTexture? aside;
    private CameraTexture? smooth;

    public Picture()
    {
        world = new WorldPicture(textures);
        flat = new FlatPicture(textures);
        mirror = new WaterMirror(textures);
        // Reads the field when it is called, not now, so this one delegate serves every target.
        restoreTarget = () => Rlgl.EnableFramebuffer(framebuffer);
    }

    /// <summary>Pixels of the window if they are fewer than those of the screen that everything is laid out for.</summary>
    public ScreenSize? Small { get; init; }

    public void Draw()
    {
        TextureBuffers.FreeForgotten();
        FlatBuffer.FreeForgotten();
        var cameras = Camera.All;
        // Textures come before the views on the screen, which can then show what was drawn in this
        // frame. A texture that isn't wanted keeps its older picture.
        for (var i = 0; i < cameras.Count && !Camera.IsScreenCovered; i++)
        {
            if (cameras[i].Target is { IsWanted: true } target)
                DrawTo(target, cameras[i]);
        }
        DrawMirror();
        if (Camera.IsScreenCovered)
            Clear(Engine.Colour.Black);
        else if (Quality.Scale < 1 || Quality.AntiAliasing == 0)
            DrawAside(Math.Min(Quality.Scale, 1));
        else
            DrawWorld(1);
        flat.DrawScreen(Small?.Width ?? Screen.Width, Small?.Height ?? Screen.Height);
    }

    private void DrawWorld(float scale)
    {
        Clear(Engine.Colour.Black);
        var cameras = Camera.All;
        for (var i = 0; i < cameras.Count; i++)
        {
            var camera = cameras[i];
            if (camera.Target is not null)
                continue;
            // Viewports are shares of the screen: one that starts at 0.5 of 1920 pixels begins at
            // 480 when the scale is 0.5.
            var (x, y) = (camera.Viewport.X * Screen.Width * scale, camera.Viewport.Y * Screen.Height * scale);
            Draw(camera, (int)x, (int)y, (int)(camera.PixelWidth * scale), (int)(camera.PixelHeight * scale), hasLens: scale == 1);
        }
    }

    // With fewer pixels, which are then stretched over the screen, or without the window's samples, which only the window itself
    // has. Panels and letters stay sharp.
    private void DrawAside(float scale)
    {
        var (width, height) = (Math.Max(1, (int)(Screen.Width * scale)), Math.Max(1, (int)(Screen.Height * scale)));
        // Also true at the first call, when aside is null. Fractions are cut off, so 1366 pixels
        // at 0.75 give 1024.
        if (aside?.Width != width || aside.Height != height)
            (aside, smooth) = (new CameraTexture(width, height), new CameraTexture(width, height));
        // Here the window's own corner serves as canvas, to gain its samples, and the copy merges
        // them into single pixels. A window with fewer pixels than the screen might not have room
        // for that, so it takes the other way.
        if (Quality.AntiAliasing > 0 && Small is null)
        {
            DrawWorld(scale);
            Pixels.Copy(0, 0, 0, width, height, textures.FindTarget(smooth!).Id);
            // The copy leaves two framebuffers bound, and what follows has to land in the window.
            End();
        }
        else
        {
            Begin(aside);
            DrawWorld(scale);
            Begin(smooth!);
            edges.Draw(textures.FindTarget(aside).Texture, isOpaque: true);
            End();
        }
        flat.Fill(smooth!, Small?.Width ?? Screen.Width, Small?.Height ?? Screen.Height);
    }

    private void DrawTo(CameraTexture texture, Camera camera)
    {
        // With a rough texture the view goes there first, and smoothing its edges then fills the
        // real one. Softening has to wait until that is done.
        Begin(texture.Rough ?? texture);
        Draw(camera, 0, 0, texture.Width, texture.Height, hasLens: false);
        End();
        if (texture.Rough is { } rough)
        {
            Begin(texture);
            edges.Draw(textures.FindTarget(rough).Texture, isOpaque: false);
            End();
        }
        if (texture.Softness > 0)
            textures.Soften(texture);
        texture.MarkDrawn();
    }

    private void DrawMirror()
    {
        // Taken away first, so that each early return leaves the world without a mirror instead of
        // with an outdated one. Aim is asked last and runs only if the other conditions hold.
        world.Mirror = null;
        if (!Quality.RealtimeReflections || Camera.IsScreenCovered || Camera.Main is not { Background: CameraBackground.Sky } eye || !mirror.Aim(eye))
            return;
        world.Mirror = mirror;
        Begin(mirror.Target);
        Clear(Engine.Colour.Black);
        // Goes to the world directly and not through Draw below, so the flat sheets aren't in the
        // mirror.
        world.Draw(mirror.Camera, 0, 0, mirror.Target.Width, mirror.Target.Height, hasLens: false, framebuffer, restoreTarget);
        End();
    }

    private void Begin(CameraTexture texture)
    {
        framebuffer = textures.FindTarget(texture).Id;
        Rlgl.EnableFramebuffer(framebuffer);
    }

    /// <summary>
    /// Always goes back to the window, not to an earlier target, so Begin can't be nested.
    /// </summary>
    private void End()
    {
        framebuffer = 0;
        Rlgl.DisableFramebuffer();
    }

    private void Draw(Camera camera, int left, int bottom, int width, int height, bool hasLens)
    {
        if (camera.Background == CameraBackground.Colour)
            Clear(camera.BackgroundColour, left, bottom, width, height);
        else if (camera.Background == CameraBackground.Sky && camera.Target is not null)
            Clear(Engine.Colour.Black, left, bottom, width, height);
        world.Draw(camera, left, bottom, width, height, hasLens, framebuffer, restoreTarget);
        if (camera == Camera.Main && camera.Target is null)
            flat.DrawBehindWorldSheets();
        flat.DrawInWorld(camera.ViewMatrix, camera.ProjectionMatrix);
    }

    /// <summary>
    /// Without a width the whole target is cleared. Clearing ignores the viewport, so only the
    /// scissor can keep it within one view.
    /// </summary>
    private static void Clear(Engine.Colour colour, int left = 0, int bottom = 0, int width = 0, int height = 0)
    {
        var bytes = colour.ToBytes();
        if (width > 0)
        {
            Rlgl.EnableScissorTest();
            Rlgl.Scissor(left, bottom, width, height);
        }
        // While writing of depths is off, clearing would leave the old depths in place.
        Rlgl.EnableDepthMask();
        // Red is the lowest byte: 0x80FF4020 means red 0x20, green 0x40, blue 0xFF and alpha 0x80.
        Rlgl.ClearColor((byte)bytes, (byte)(bytes >> 8), (byte)(bytes >> 16), (byte)(bytes >> 24));
        Rlgl.ClearScreenBuffers();
        Rlgl.DisableScissorTest();
    }
}
