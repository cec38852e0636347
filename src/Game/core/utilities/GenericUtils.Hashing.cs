using System.Security.Cryptography;
using System.Text;

namespace Torvane;

public static partial class GenericUtils
{
    private const string IdLetters = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ1234567890_-";

    public static int GenerateHashId(string? id) => TextHash.Of(id);

    /// <summary>The id of a new character, item, buff or the like.</summary>
    public static string GetUniqueId(int length = 21, string mask = IdLetters) => RandomNumberGenerator.GetString(mask, length);

    /// <summary>Only for what peers expect in this form; nothing secret is stored so.</summary>
    public static string GetMD5(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
}
