using System.Text;

namespace Engine;

/// <summary>A file from the folder "files", whose path there is its address: JSON, tables, what other programs wrote.</summary>
public class RawFile : Definition
{
    private string? text;

    public virtual byte[] Bytes { get; internal set; } = [];

    public string Text => text ??= ReadText();

    private string ReadText()
    {
        using var reader = new StreamReader(new MemoryStream(Bytes), Encoding.UTF8);
        return reader.ReadToEnd();
    }
}
