using Engine.Pictures;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>
/// A square picture that goes on without a seam on all sides, as fine as players want it. It is painted anew when they change
/// their mind, because that is rare.
/// </summary>
internal sealed unsafe class RepeatingTexture(Func<byte[]> paint, int size, PixelFormat format)
{
    private const int MostSlant = 8;

    // Begun before anybody looks, or the first picture would wait for all of them.
    private Task<byte[]>? ahead = Task.Run(paint);
    private uint id;
    private (int Limit, AnisotropicFiltering Filtering) made;

    public uint Id
    {
        get
        {
            var wanted = (Quality.TextureLimit, Quality.AnisotropicFiltering);
            if (id == 0 || made != wanted)
                Upload(wanted);
            return id;
        }
    }

    private void Upload((int Limit, AnisotropicFiltering Filtering) wanted)
    {
        if (id != 0)
            Rlgl.UnloadTexture(id);
        made = wanted;
        var (pixels, width) = (ahead?.Result ?? paint(), size);
        ahead = null;
        for (var i = 0; i < wanted.Limit; i++)
            (pixels, width) = (Halve(pixels, width), width / 2);
        fixed (byte* first = pixels)
            id = Rlgl.LoadTexture(first, width, width, format, 1);
        var levels = 0;
        Rlgl.GenTextureMipmaps(id, width, width, format, &levels);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_MIP_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_REPEAT);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_REPEAT);
        // No picture asks for it by itself: without a graphics card everything would take thrice as long.
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_FILTER_ANISOTROPIC, wanted.Filtering == AnisotropicFiltering.Forced ? MostSlant : 1);
    }

    /// <summary>A picture half as wide, whose edges are soft.</summary>
    private static byte[] Halve(byte[] pixels, int width)
    {
        var channels = pixels.Length / (width * width);
        var (half, row) = (width / 2, width * channels);
        var halved = new byte[half * half * channels];
        for (var i = 0; i < halved.Length; i++)
        {
            var (pixel, channel) = (i / channels, i % channels);
            var at = pixel / half * 2 * row + pixel % half * 2 * channels + channel;
            halved[i] = (byte)((pixels[at] + pixels[at + channels] + pixels[at + row] + pixels[at + row + channels]) / 4);
        }
        return halved;
    }
}
