using StbImageSharp;

namespace Engine.Pictures;

/// <summary>Pictures as others save them: PNG, JPEG and the like.</summary>
public static class PictureFile
{
    private const int MostPixels = 4096 * 4096;

    /// <summary>None if it can't be read, or is too large to be shown.</summary>
    public static Texture? Read(byte[] bytes)
    {
        try
        {
            using var stream = new MemoryStream(bytes, writable: false);
            if (ImageInfo.FromStream(stream) is not { } info || (long)info.Width * info.Height is < 1 or > MostPixels)
                return null;
            var picture = ImageResult.FromMemory(bytes, ColorComponents.RedGreenBlueAlpha);
            var texture = new Texture(picture.Width, picture.Height);
            picture.Data.CopyTo(texture.Pixels, 0);
            texture.MarkChanged();
            return texture;
        }
        catch (Exception error) when (error is not OutOfMemoryException) // the library throws whatever comes to it
        {
            return null;
        }
    }
}
