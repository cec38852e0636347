using Engine;
using Engine.Devices;
using Engine.Pictures;

namespace Desktop.Drawing;

/// <summary>
/// Keeps the picture of those flat lists at the bottom that haven't changed for some frames, so that a full screen at
/// rest costs as much as one picture.
/// </summary>
internal sealed class StillPicture
{
    // Fewer triangles are drawn faster than a picture as large as the screen.
    private const int WorthIt = 20_000;
    private const int Patience = 4;
    private const int MostTorn = 16;

    private readonly List<(DrawList List, int Whole, int Textures)> before = [];
    private readonly List<int> versions = [];
    private readonly List<Rectangle> torn = [];
    private readonly DrawList sheet = new();
    private CameraTexture? texture;

    public CameraTexture Texture => texture!;
    private int taken;
    private int still;
    private int age;

    /// <summary>Where the picture is out of date, because a part there has changed.</summary>
    public List<Rectangle> Torn => torn;

    /// <summary>One rectangle with the picture that was taken.</summary>
    public DrawList Sheet => sheet;

    /// <summary>How many lists, from the first, the picture stands for; 0 if there is none that is still right.</summary>
    public int Follow(List<DrawList> lists)
    {
        var same = 0;
        var isSame = true;
        torn.Clear();
        for (var i = 0; i < lists.Count; i++)
        {
            var now = (lists[i], lists[i].WholeVersion, AddUpTextures(lists[i]));
            isSame &= i < before.Count && before[i] == now && now.Item3 >= 0;
            if (isSame)
                same++;
            if (isSame && i < taken)
            {
                foreach (var change in lists[i].Changes[(versions[i] - lists[i].WholeVersion)..])
                    Tear(change.Area);
            }
            if (i == before.Count)
            {
                before.Add(default);
                versions.Add(0);
            }
            (before[i], versions[i]) = (now, lists[i].Version);
        }
        before.RemoveRange(lists.Count, before.Count - lists.Count);
        versions.RemoveRange(lists.Count, versions.Count - lists.Count);
        age = same == still ? age + 1 : 0;
        still = same;
        if (same < taken || texture is not null && (texture.Width != Screen.Width || texture.Height != Screen.Height))
            taken = 0;
        if (torn.Count > MostTorn)
            taken = 0;
        return taken;
    }

    private void Tear(Rectangle area)
    {
        if (area.Width <= 0 || torn.Count > MostTorn)
            return;
        // Whole pixels, and those that the edges touch.
        var (x, y) = (MathF.Floor(area.X) - 1, MathF.Floor(area.Y) - 1);
        area = new Rectangle(x, y, MathF.Ceiling(area.Right) + 1 - x, MathF.Ceiling(area.Top) + 1 - y).Meet(new Rectangle(0, 0, Screen.Width, Screen.Height));
        if (area is { Width: > 0, Height: > 0 } && !torn.Contains(area))
            torn.Add(area);
    }

    /// <summary>The number of lists that are worth a new picture, or 0.</summary>
    public int FindWorthy(List<DrawList> lists)
    {
        if (age != Patience || still == taken)
            return 0;
        var triangles = 0;
        for (var i = 0; i < still; i++)
            triangles += lists[i].Indices.Length / 3;
        return triangles >= WorthIt ? still : 0;
    }

    /// <summary>A clear texture for the picture of so many lists.</summary>
    public CameraTexture Begin(int count)
    {
        taken = count;
        if (texture is null || texture.Width != Screen.Width || texture.Height != Screen.Height)
        {
            texture = new CameraTexture(Screen.Width, Screen.Height) { IsStill = true };
            sheet.Clear();
            sheet.AddRectangle(new Rectangle(0, 0, Screen.Width, Screen.Height), Colour.White, texture);
        }
        return texture;
    }

    /// <summary>Another number when one of the textures has changed; -1 if a camera draws into one all the time.</summary>
    private static int AddUpTextures(DrawList list)
    {
        var sum = 0;
        foreach (var batch in list.Batches)
        {
            if (batch.Texture is CameraTexture { IsStill: false } or CameraTexture { IsWanted: true })
                return -1;
            sum += batch.Texture?.Version ?? 0;
        }
        return sum;
    }
}
