using System.Runtime.InteropServices;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>How far away everything is that has been drawn, as a texture. Not every machine hands that out.</summary>
internal sealed unsafe class Depths
{
    private const int Flat = 0x0DE1;

    // A copy must have the very format of what was drawn to, which nobody tells.
    private static readonly (int Inner, uint Outer, uint Number)[] formats =
    [
        (0x88F0, 0x84F9, 0x84FA), // 24 bits and 8 for stencils
        (0x81A6, 0x1902, 0x1405), // 24
        (0x81A7, 0x1902, 0x1405), // 32
        (0x8CAC, 0x1902, 0x1406), // a float
        (0x8CAD, 0x84F9, 0x8DAD), // a float and 8 for stencils
        (0x81A5, 0x1902, 0x1403), // 16
    ];

    private readonly delegate* unmanaged<uint> takeError;
    private readonly delegate* unmanaged<int, int, int, int, int, int, uint, uint, void*, void> fill;
    private uint framebuffer;
    private (uint Target, int Width, int Height) copied;

    public Depths()
    {
        var name = OperatingSystem.IsWindows() ? "opengl32.dll"
            : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL" : "libGL.so.1";
        if (!NativeLibrary.TryLoad(name, out var library) || !NativeLibrary.TryGetExport(library, "glGetError", out var error)
            || !NativeLibrary.TryGetExport(library, "glTexImage2D", out var image))
            return;
        takeError = (delegate* unmanaged<uint>)error;
        fill = (delegate* unmanaged<int, int, int, int, int, int, uint, uint, void*, void>)image;
    }

    public uint Texture { get; private set; }

    /// <summary>False if this machine can't do it. The target is no longer bound afterwards.</summary>
    public bool Copy(uint target, int left, int bottom, int width, int height)
    {
        if (copied == (target, width, height))
        {
            if (Texture != 0)
                Pixels.CopyDepths(target, left, bottom, width, height, framebuffer);
            return Texture != 0;
        }
        copied = (target, width, height);
        Forget();
        if (takeError == null)
            return false;
        framebuffer = Rlgl.LoadFramebuffer();
        foreach (var (inner, outer, number) in formats)
        {
            Texture = Rlgl.LoadTextureDepth(width, height, false);
            Rlgl.EnableTexture(Texture);
            fill(Flat, 0, inner, width, height, 0, outer, number, null);
            Rlgl.DisableTexture();
            Rlgl.FramebufferAttach(framebuffer, Texture, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
            for (var i = 0; i < 16 && takeError() != 0; i++)
            {
            }
            Pixels.CopyDepths(target, left, bottom, width, height, framebuffer);
            if (takeError() == 0)
                return true;
            Rlgl.UnloadTexture(Texture);
        }
        Texture = 0;
        return false;
    }

    private void Forget()
    {
        if (Texture != 0)
            Rlgl.UnloadTexture(Texture);
        if (framebuffer != 0)
            Rlgl.UnloadFramebuffer(framebuffer);
        (Texture, framebuffer) = (0, 0);
    }
}
