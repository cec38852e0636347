using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>Textures that passes over a finished picture draw to.</summary>
internal static class Targets
{
    public static RenderTexture2D Make(int width, int height) => Finish(Raylib.LoadRenderTexture(width, height));

    /// <summary>With half numbers: of the faint end of a halo bytes would make squares.</summary>
    public static unsafe RenderTexture2D MakeFine(int width, int height)
    {
        var made = Raylib.LoadRenderTexture(Math.Max(1, width), Math.Max(1, height));
        Rlgl.UnloadTexture(made.Texture.Id);
        made.Texture.Format = PixelFormat.UncompressedR16G16B16A16;
        made.Texture.Id = Rlgl.LoadTexture(null, made.Texture.Width, made.Texture.Height, made.Texture.Format, 1);
        Rlgl.FramebufferAttach(made.Id, made.Texture.Id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        return Finish(made);
    }

    private static RenderTexture2D Finish(RenderTexture2D made)
    {
        Raylib.SetTextureFilter(made.Texture, TextureFilter.Bilinear);
        Raylib.SetTextureWrap(made.Texture, TextureWrap.Clamp);
        return made;
    }
}
