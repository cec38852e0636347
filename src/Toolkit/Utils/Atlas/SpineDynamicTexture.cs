using Engine.Pictures;

namespace Toolkit;

/// <summary>Puts other pictures into the parts of a skeleton's atlas, such as another costume.</summary>
public class SpineDynamicTexture
{
    /// <summary>In place of what is clear.</summary>
    public Colour blankColor = new(0, 0, 0, 0);

    public string Name = "";
    public Dictionary<string, SpineAtlasData> PieceData = [];

    /// <summary>Reads the text that goes with the atlas.</summary>
    public void Init(string atlasPath)
    {
        if (!Assets.Has(atlasPath) || Assets.Load<RawFile>(atlasPath) is not { } file)
        {
            Log.Error($"atlas not found: {atlasPath}");
            return;
        }
        if (file.Text.Length == 0)
            Log.Error("atlas text is empty");
        else
            Read(file.Text);
    }

    /// <summary>A copy of the atlas with these pictures in the parts of their names.</summary>
    public Texture CreateAtlasTexture(Texture originalTexture, Dictionary<string, Texture> data)
    {
        var colours = originalTexture.GetColours();
        foreach (var (key, texture) in data)
            Paste(colours, originalTexture, PieceData[key].Bound, texture);
        var made = new Texture(originalTexture.Width, originalTexture.Height);
        made.SetColours(colours);
        return made;
    }

    public Texture Modify(Texture originalTexture, string key, Texture texture) =>
        CreateAtlasTexture(originalTexture, new() { [key] = texture });

    internal void Read(string text)
    {
        var lines = text.Split('\r', '\n');
        PieceData = [];
        Name = lines[0];
        var (name, piece) = ("", new SpineAtlasData());
        foreach (var line in lines.AsSpan(1))
        {
            if (line.Length == 0)
                continue;
            var parts = line.Split(':');
            if (parts.Length == 1)
            {
                if (name.Length > 0)
                    PieceData.Add(name, piece);
                (name, piece) = (line, new SpineAtlasData());
            }
            else if (parts[0] == "bounds" && parts[1].Split(',') is { Length: >= 4 } numbers)
                piece.Bound = new Rectangle(ToInt(numbers[0]), ToInt(numbers[1]), ToInt(numbers[2]), ToInt(numbers[3]));
        }
        PieceData.Add(name, piece);
    }

    private static int ToInt(string text) => int.TryParse(text, out var number) ? number : 0;

    // The place is one pixel off to the left and downwards, as the pictures are made.
    private void Paste(Colour[] colours, Texture atlas, Rectangle bound, Texture texture)
    {
        var source = texture.GetColours();
        var left = (int)bound.X - 1;
        var bottom = atlas.Height - (int)bound.Y - texture.Height - 1;
        for (var i = 0; i < source.Length; i++)
        {
            var target = left + i % texture.Width + (bottom + i / texture.Width) * atlas.Width;
            if (target >= 0 && target < colours.Length)
                colours[target] = source[i].A < float.Epsilon ? blankColor : source[i];
        }
    }
}
