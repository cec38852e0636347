using System.Security.Cryptography;
using System.Text;

namespace Torvane;

public static partial class GenericUtils
{
    private const string IdLetters = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ1234567890_-";

    /// <summary>The number under which records and peers know an id. Two lanes, over the letters at even and at odd places.</summary>
    public static int GenerateHashId(string? id)
    {
        if (string.IsNullOrEmpty(id))
            return 0;
        uint even = 5381, odd = 5381;
        for (var i = 0; i < id.Length && id[i] != 0; i += 2)
        {
            even = even * 33 ^ id[i];
            if (i + 1 == id.Length || id[i + 1] == 0)
                break;
            odd = odd * 33 ^ id[i + 1];
        }
        return (int)(even + odd * 1566083941);
    }

    /// <summary>The id of a new character, item, buff or the like.</summary>
    public static string GetUniqueId(int length = 21, string mask = IdLetters) => RandomNumberGenerator.GetString(mask, length);

    /// <summary>Only for what peers expect in this form; nothing secret is stored so.</summary>
    public static string GetMD5(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
}
