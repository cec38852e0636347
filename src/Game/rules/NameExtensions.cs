using System.Text.RegularExpressions;

namespace Torvane.MMO;

/// <summary>What names are made of. How long they may be is decided elsewhere, so nothing is a valid name, too.</summary>
public static partial class NameExtensions
{
    public static Func<string, bool>? overrideUsernameValidating;
    public static Func<string, bool>? overrideCharacterNameValidating;
    public static Func<string, bool>? overrideGuildNameValidating;

    public static bool IsValidUsername(this string name) => overrideUsernameValidating?.Invoke(name) ?? Username.IsMatch(name);

    public static bool IsValidCharacterName(this string name) => overrideCharacterNameValidating?.Invoke(name) ?? Letters.IsMatch(name);

    public static bool IsValidGuildName(this string name) => overrideGuildNameValidating?.Invoke(name) ?? Letters.IsMatch(name);

    [GeneratedRegex(@"^[a-zA-Z0-9_]*\z")]
    private static partial Regex Username { get; }

    [GeneratedRegex(@"^[\u0E00-\u0E7Fa-zA-Z0-9]*\z")]
    private static partial Regex Letters { get; }
}
