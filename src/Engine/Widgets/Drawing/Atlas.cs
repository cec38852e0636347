using System.Runtime.InteropServices;
using Engine.Pictures;

namespace Engine.Widgets;

/// <summary>A picture's place on a shared texture.</summary>
internal readonly record struct AtlasPart(Texture Texture, Rectangle Part);

/// <summary>
/// Shared textures for letters and shapes, made when they are first drawn. When they are full everything is dropped
/// and made again as needed.
/// </summary>
internal static class Atlas
{
    private const int PageSize = 1024;
    private const int MostPages = 8;
    private const int WhiteSize = 4;

    private static readonly List<Page> pages = [];
    private static uint[] colours = [];

    /// <summary>Another number means that all places given out before are void.</summary>
    public static int Generation { get; private set; }

    /// <summary>Takes a picture of white in different opacities, row by row from the top.</summary>
    public static AtlasPart Add(int width, int height, ReadOnlySpan<byte> opacities)
    {
        if (colours.Length < opacities.Length)
            colours = new uint[opacities.Length];
        for (var i = 0; i < opacities.Length; i++)
            colours[i] = (uint)opacities[i] << 24 | 0xffffff;
        return Add(width, height, colours.AsSpan(0, opacities.Length));
    }

    /// <summary>Takes a picture of colours as <see cref="Colour.ToBytes"/> gives them. No side may be longer than 1000.</summary>
    public static AtlasPart Add(int width, int height, ReadOnlySpan<uint> pixels)
    {
        foreach (var page in pages)
        {
            if (page.TryAdd(width, height, pixels, out var part))
                return part;
        }
        if (pages.Count == MostPages)
            Clear();
        pages.Add(new Page());
        pages[^1].TryAdd(width, height, pixels, out var first);
        return first;
    }

    /// <summary>Plain white, if possible on the texture that is in use anyway.</summary>
    public static AtlasPart WhiteOn(Texture? texture)
    {
        foreach (var page in pages)
        {
            if (page.Texture == texture)
                return page.White;
        }
        if (pages.Count == 0)
            pages.Add(new Page());
        return pages[0].White;
    }

    public static void Clear()
    {
        pages.Clear();
        Generation++;
    }

    /// <summary>Fills shelves from the top: a picture goes where it wastes the least height.</summary>
    private sealed class Page
    {
        private readonly List<(int Top, int Height, int Used)> shelves = [];
        private int bottom = WhiteSize + 1;

        public Page()
        {
            for (var y = 0; y < WhiteSize; y++)
                Pixels.Slice(y * PageSize, WhiteSize).Fill(uint.MaxValue);
            White = new AtlasPart(Texture, new Rectangle(2f / PageSize, 2f / PageSize, 0, 0));
        }

        public Texture Texture { get; } = new(PageSize, PageSize);

        public AtlasPart White { get; }

        private Span<uint> Pixels => MemoryMarshal.Cast<byte, uint>(Texture.Pixels.AsSpan());

        public bool TryAdd(int width, int height, ReadOnlySpan<uint> pixels, out AtlasPart part)
        {
            part = default;
            var best = -1;
            for (var i = 0; i < shelves.Count; i++)
            {
                var shelf = shelves[i];
                if (shelf.Height < height || shelf.Height > height + 8 + height / 4 || shelf.Used + width + 1 > PageSize)
                    continue;
                if (best < 0 || shelf.Height < shelves[best].Height)
                    best = i;
            }
            if (best < 0)
            {
                if (bottom + height + 1 > PageSize)
                    return false;
                shelves.Add((bottom, height, 0));
                bottom += height + 1;
                best = shelves.Count - 1;
            }
            var (top, shelfHeight, used) = shelves[best];
            for (var y = 0; y < height; y++)
                pixels.Slice(y * width, width).CopyTo(Pixels[((top + y) * PageSize + used)..]);
            Texture.MarkChanged(top, height);
            shelves[best] = (top, shelfHeight, used + width + 1);
            const float size = PageSize;
            part = new AtlasPart(Texture, new Rectangle(used / size, top / size, width / size, height / size));
            return true;
        }
    }
}
