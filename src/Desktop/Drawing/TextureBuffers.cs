/*
 * Keeps one copy on the graphics card for each engine texture, in a table with weak keys, so that
 * being listed here doesn't keep a texture alive. Find uploads the pixels at first use and later
 * only the rows that changed, while FindTarget makes a framebuffer for a camera texture, on which
 * Soften builds. Once a texture is collected, its entry's finalizer puts the ids into a shared
 * list, and FreeForgotten empties that list on the drawing thread.
 */
using System.Runtime.CompilerServices;
using Engine.Pictures;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>Copies of textures on the graphics card.</summary>
internal sealed unsafe class TextureBuffers
{
    private readonly ConditionalWeakTable<Texture, Entry> entries = [];

    public uint Find(Texture texture)
    {
        if (!entries.TryGetValue(texture, out var entry))
            entries.Add(texture, entry = new Entry());
        // A camera texture has no pixels to upload: its id stays 0 until FindTarget has made the
        // framebuffer.
        if (texture is CameraTexture || entry.Version == texture.Version)
            return entry.Id;
        var format = texture.Format == TextureFormat.Colour
            ? PixelFormat.UncompressedR8G8B8A8
            : PixelFormat.UncompressedGrayscale;
        fixed (byte* pixels = texture.Pixels)
        {
            // Versions start at -1, which marks an entry that was never uploaded.
            if (entry.Version < 0)
            {
                entry.Id = Rlgl.LoadTexture(pixels, texture.Width, texture.Height, format, 1);
                var filter = texture.IsSmooth ? Rlgl.TEXTURE_FILTER_LINEAR : Rlgl.TEXTURE_FILTER_NEAREST;
                Rlgl.TextureParameters(entry.Id, Rlgl.TEXTURE_MIN_FILTER, filter);
                Rlgl.TextureParameters(entry.Id, Rlgl.TEXTURE_MAG_FILTER, filter);
                Rlgl.TextureParameters(entry.Id, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
                Rlgl.TextureParameters(entry.Id, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
            }
            else
            {
                var (from, to) = texture.Changed;
                // Bytes in a row: a coloured texture of 64 by 32 has 8192 bytes, thus 256 a row,
                // and a change from row 10 is read from byte 2560.
                var row = texture.Pixels.Length / texture.Height;
                Rlgl.UpdateTexture(entry.Id, 0, from, texture.Width, to - from, format, pixels + from * row);
            }
        }
        texture.ForgetChanges();
        entry.Version = texture.Version;
        return entry.Id;
    }

    /// <summary>The framebuffer that a camera texture is drawn through.</summary>
    public RenderTexture2D FindTarget(CameraTexture texture)
    {
        if (!entries.TryGetValue(texture, out var entry))
            entries.Add(texture, entry = new Entry());
        if (entry.Id == 0)
        {
            entry.Target = Raylib.LoadRenderTexture(texture.Width, texture.Height);
            entry.Id = entry.Target.Texture.Id;
            Raylib.SetTextureFilter(entry.Target.Texture, TextureFilter.Bilinear);
            Raylib.SetTextureWrap(entry.Target.Texture, TextureWrap.Clamp); // or its upper edge would show at the lower one
        }
        return entry.Target;
    }

    /// <summary>Its smaller copies are shown in its place: they cost nothing more while it is seen.</summary>
    public void Soften(CameraTexture texture)
    {
        var (id, levels) = (FindTarget(texture).Texture.Id, 0);
        Rlgl.GenTextureMipmaps(id, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, &levels);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_MIP_LINEAR);
        // The library takes the bias in hundredths, so a softness of 1.5 is passed as 150.
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIPMAP_BIAS_RATIO, (int)(texture.Softness * 100));
    }

    /// <summary>Frees what nobody holds any more; called on the drawing thread.</summary>
    public static void FreeForgotten()
    {
        // Finalizers add to the list from their own thread, hence the lock.
        lock (forgotten)
        {
            foreach (var (id, target) in forgotten)
            {
                // Unloading the framebuffer frees its texture too, so the id mustn't be freed a
                // second time.
                if (target.Id != 0)
                    Raylib.UnloadRenderTexture(target);
                else
                    Rlgl.UnloadTexture(id);
            }
            forgotten.Clear();
        }
    }

    private static readonly List<(uint Id, RenderTexture2D Target)> forgotten = [];

    private sealed class Entry
    {
        public uint Id;
        public int Version = -1;
        public RenderTexture2D Target;

        /// <summary>
        /// Runs on the finalizer's thread, where the graphics context isn't current, so it only
        /// notes what to free.
        /// </summary>
        ~Entry()
        {
            if (Id == 0)
                return;
            lock (forgotten)
                forgotten.Add((Id, Target));
        }
    }
}
