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
    private readonly Action toScreen = Rlgl.DisableFramebuffer;
    private readonly Action toTexture;
    private uint framebuffer;
    private CameraTexture? coarse;

    public Picture()
    {
        world = new WorldPicture(textures);
        flat = new FlatPicture(textures);
        toTexture = () => Rlgl.EnableFramebuffer(framebuffer);
    }

    /// <summary>Pixels of the window if they are fewer than those of the screen that everything is laid out for.</summary>
    public ScreenSize? Small { get; init; }

    public void Draw()
    {
        TextureBuffers.FreeForgotten();
        FlatBuffer.FreeForgotten();
        var cameras = Camera.All;
        for (var i = 0; i < cameras.Count && !Camera.IsScreenCovered; i++)
        {
            if (cameras[i].Target is { IsWanted: true } target)
                DrawTo(target, cameras[i]);
        }
        if (Camera.IsScreenCovered)
            Clear(Engine.Colour.Black);
        else if (Quality.Scale < 1)
            DrawCoarsely(Quality.Scale);
        else
            DrawWorld(1, toScreen);
        flat.DrawScreen(Small?.Width ?? Screen.Width, Small?.Height ?? Screen.Height);
    }

    private void DrawWorld(float scale, Action restoreTarget)
    {
        Clear(Engine.Colour.Black);
        var cameras = Camera.All;
        for (var i = 0; i < cameras.Count; i++)
        {
            var camera = cameras[i];
            if (camera.Target is not null)
                continue;
            var (x, y) = (camera.Viewport.X * Screen.Width * scale, camera.Viewport.Y * Screen.Height * scale);
            Draw(camera, (int)x, (int)y, (int)(camera.PixelWidth * scale), (int)(camera.PixelHeight * scale), restoreTarget);
        }
    }

    // With fewer pixels, which are then stretched over the screen. Panels and letters stay sharp.
    private void DrawCoarsely(float scale)
    {
        var (width, height) = (Math.Max(1, (int)(Screen.Width * scale)), Math.Max(1, (int)(Screen.Height * scale)));
        if (coarse?.Width != width || coarse.Height != height)
            coarse = new CameraTexture(width, height);
        framebuffer = textures.FindTarget(coarse).Id;
        Rlgl.EnableFramebuffer(framebuffer);
        DrawWorld(scale, toTexture);
        Rlgl.DisableFramebuffer();
        flat.Fill(coarse, Small?.Width ?? Screen.Width, Small?.Height ?? Screen.Height);
    }

    private void DrawTo(CameraTexture texture, Camera camera)
    {
        framebuffer = textures.FindTarget(texture).Id;
        Rlgl.EnableFramebuffer(framebuffer);
        Draw(camera, 0, 0, texture.Width, texture.Height, toTexture);
        Rlgl.DisableFramebuffer();
        texture.MarkDrawn();
    }

    private void Draw(Camera camera, int left, int bottom, int width, int height, Action restoreTarget)
    {
        if (camera.Background == CameraBackground.Colour)
            Clear(camera.BackgroundColour, left, bottom, width, height);
        else if (camera.Background == CameraBackground.Sky && camera.Target is not null)
            Clear(Engine.Colour.Black, left, bottom, width, height);
        world.Draw(camera, left, bottom, width, height, restoreTarget == toScreen, restoreTarget);
        flat.DrawInWorld(camera.ViewMatrix, camera.ProjectionMatrix);
    }

    private static void Clear(Engine.Colour colour, int left = 0, int bottom = 0, int width = 0, int height = 0)
    {
        var bytes = colour.ToBytes();
        if (width > 0)
        {
            Rlgl.EnableScissorTest();
            Rlgl.Scissor(left, bottom, width, height);
        }
        Rlgl.EnableDepthMask();
        Rlgl.ClearColor((byte)bytes, (byte)(bytes >> 8), (byte)(bytes >> 16), (byte)(bytes >> 24));
        Rlgl.ClearScreenBuffers();
        Rlgl.DisableScissorTest();
    }
}
