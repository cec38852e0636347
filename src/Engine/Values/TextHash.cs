namespace Engine;

/// <summary>The number under which records and peers know a definition or a template. Stored files depend on it.</summary>
public static class TextHash
{
    /// <summary>Two lanes, over the letters at even and at odd places. The text ends at a zero letter.</summary>
    public static int Of(string? text)
    {
        uint even = 5381, odd = 5381;
        if (string.IsNullOrEmpty(text))
            return 0;
        for (var i = 0; i < text.Length && text[i] != 0; i += 2)
        {
            even = even * 33 ^ text[i];
            if (i + 1 == text.Length || text[i + 1] == 0)
                break;
            odd = odd * 33 ^ text[i + 1];
        }
        return unchecked((int)(even + odd * 1566083941));
    }
}
