using System.Runtime.InteropServices;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>What has been drawn, taken over as it is.</summary>
internal static partial class Pixels
{
    private const int ColourBuffer = 0x4000;
    private const uint ReadTarget = 0x8CA8;
    private const uint DrawTarget = 0x8CA9;

    /// <summary>Several samples of a pixel become one. Both framebuffers stay bound, each for its half.</summary>
    public static void Copy(uint from, int left, int bottom, int width, int height, uint to)
    {
        Rlgl.BindFramebuffer(ReadTarget, from);
        Rlgl.BindFramebuffer(DrawTarget, to);
        Blit(left, bottom, width, height, 0, 0, width, height, ColourBuffer);
    }

    // The library's own declaration lacks what it takes.
    [LibraryImport("raylib", EntryPoint = "rlBlitFramebuffer")]
    private static partial void Blit(int fromX, int fromY, int fromWidth, int fromHeight, int toX, int toY, int toWidth, int toHeight, int buffers);
}
