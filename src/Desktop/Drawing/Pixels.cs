using System.Runtime.InteropServices;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>What has been drawn, taken over as it is.</summary>
internal static partial class Pixels
{
    private const int ColourBuffer = 0x4000;
    private const int DepthBuffer = 0x100;
    private const uint ReadTarget = 0x8CA8;
    private const uint DrawTarget = 0x8CA9;

    /// <summary>Several samples of a pixel become one. Both framebuffers stay bound, each for its half.</summary>
    public static void Copy(uint from, int left, int bottom, int width, int height, uint to) =>
        Copy(from, left, bottom, width, height, to, ColourBuffer);

    /// <summary>Works only between equal formats.</summary>
    public static void CopyDepths(uint from, int left, int bottom, int width, int height, uint to) =>
        Copy(from, left, bottom, width, height, to, DepthBuffer);

    private static void Copy(uint from, int left, int bottom, int width, int height, uint to, int buffer)
    {
        Rlgl.BindFramebuffer(ReadTarget, from);
        Rlgl.BindFramebuffer(DrawTarget, to);
        Blit(left, bottom, left + width, bottom + height, 0, 0, width, height, buffer);
    }

    /// <summary>Whether each pixel of the window has several, as it was asked for; not every machine grants that.</summary>
    public static unsafe bool HaveSamples()
    {
        Rlgl.ClearColor(255, 255, 255, 255);
        Rlgl.ClearScreenBuffers();
        var small = Raylib.LoadRenderTexture(1, 1);
        Rlgl.EnableFramebuffer(small.Id);
        Rlgl.ClearColor(0, 0, 0, 255);
        Rlgl.ClearScreenBuffers();
        Rlgl.BindFramebuffer(ReadTarget, 0);
        Rlgl.BindFramebuffer(DrawTarget, small.Id);
        Blit(0, 0, 2, 2, 0, 0, 1, 1, ColourBuffer); // at another size only single ones can be taken over
        Rlgl.EnableFramebuffer(small.Id);
        var pixel = Rlgl.ReadScreenPixels(1, 1);
        var isBlack = *pixel == 0;
        Raylib.MemFree(pixel);
        Rlgl.DisableFramebuffer();
        Raylib.UnloadRenderTexture(small);
        return isBlack;
    }

    // The library's own declaration lacks what it takes.
    [LibraryImport("raylib", EntryPoint = "rlBlitFramebuffer")]
    private static partial void Blit(int fromLeft, int fromBottom, int fromRight, int fromTop, int toLeft, int toBottom, int toRight, int toTop, int buffers);
}
