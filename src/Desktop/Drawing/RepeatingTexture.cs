using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>A square picture that goes on without a seam on all sides.</summary>
internal static unsafe class RepeatingTexture
{
    public static uint Upload(byte* pixels, int size, PixelFormat format)
    {
        var id = Rlgl.LoadTexture(pixels, size, size, format, 1);
        var levels = 0;
        Rlgl.GenTextureMipmaps(id, size, size, format, &levels);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_MIP_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_REPEAT);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_REPEAT);
        return id;
    }
}
