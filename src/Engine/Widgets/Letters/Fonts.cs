namespace Engine.Widgets;

/// <summary>
/// The fonts that texts are set in. They are named, not left to the system, so that a text has the same width on every
/// machine; the system's others only fill in letters that these lack.
/// </summary>
internal static class Fonts
{
    private static readonly string[] folders =
    [
        Path.Combine(AppContext.BaseDirectory, "fonts"),
        "/usr/share/fonts",
        "/usr/local/share/fonts",
        Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
    ];

    private static readonly string[][] named =
    [
        ["OpenSans-Regular", "NotoSansThaiUI-Regular"],
        ["OpenSans-Semibold", "NotoSansThaiUI-Bold"],
        ["OpenSans-Bold", "NotoSansThaiUI-Bold"],
        ["Vollkorn-SemiBold", "OpenSans-Bold", "NotoSansThaiUI-Bold"],
        ["Vollkorn-Bold", "OpenSans-Bold", "NotoSansThaiUI-Bold"],
    ];

    private static readonly FontFace[][] faces = new FontFace[named.Length][];
    private static readonly Dictionary<string, FontFace?> opened = [];
    private static readonly Dictionary<int, FontFace?> others = [];
    private static string[]? files;
    private static int tried;
    private static readonly List<FontFace> system = [];

    public static FontFace Main(Weight weight) =>
        Named(weight).FirstOrDefault() ?? Others().FirstOrDefault() ?? throw new InvalidOperationException("there is no font on this system");

    /// <summary>The first font that has a letter; the main one, which shows a box, if none has.</summary>
    public static FontFace Find(int letter, Weight weight)
    {
        foreach (var face in Named(weight))
        {
            if (face.Has(letter))
                return face;
        }
        if (!others.TryGetValue(letter, out var other))
            others.Add(letter, other = Others().FirstOrDefault(face => face.Has(letter)));
        return other ?? Main(weight);
    }

    private static FontFace[] Named(Weight weight) =>
        faces[(int)weight] ??= named[(int)weight].Select(Open).OfType<FontFace>().ToArray();

    private static FontFace? Open(string name)
    {
        if (opened.TryGetValue(name, out var face))
            return face;
        var file = Array.Find(Files(), file => Path.GetFileNameWithoutExtension(file) == name);
        face = file is null ? null : FontFace.Open(file);
        if (face is null)
            Log.Warning($"the font {name} isn't installed: texts may take more or less room than they should");
        opened.Add(name, face);
        return face;
    }

    // Opened one by one, and only when a letter is missing in all before.
    private static IEnumerable<FontFace> Others()
    {
        for (var i = 0; ; i++)
        {
            while (i >= system.Count)
            {
                if (tried == Files().Length)
                    yield break;
                if (FontFace.Open(Files()[tried++]) is { } face)
                    system.Add(face);
            }
            yield return system[i];
        }
    }

    // Plain cuts before bold, slanted and narrow ones.
    private static string[] Files() =>
        files ??= folders
            .Where(Directory.Exists)
            .SelectMany(folder => Directory.GetFiles(folder, "*.?tf", SearchOption.AllDirectories))
            .OrderBy(file => Path.GetFileNameWithoutExtension(file).Contains('-') && !file.EndsWith("-Regular.ttf"))
            .ThenBy(file => file, StringComparer.Ordinal)
            .ToArray();
}
