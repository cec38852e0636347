namespace Brevant;

/// <summary>The languages that text files may be written in.</summary>
public enum SystemLanguage
{
    English = 10,
    Thai = 36,
    Unknown = 42,
}
