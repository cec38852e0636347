namespace Torvane;

/// <summary>A text under its key, or, in the translations of one object, under its language.</summary>
public partial struct LanguageData
{
    public string? key;
    public string? value;
}
