using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Torvane;

/// <summary>
/// Slow on purpose, and with a salt for each, so that a stolen store gives no passwords away. Older stores have 32
/// hexadecimal digits; those still open the door, once.
/// </summary>
public static class PasswordHashing
{
    private const string Mark = "pbkdf2";
    private const int Rounds = 210_000;
    private const int OldLength = 32;

    public delegate string HashDelegate(string password);

    public delegate bool VerifyDelegate(string password, string hash);

    /// <summary>Set both or none.</summary>
    public static HashDelegate? overrideHash;
    public static VerifyDelegate? overrideVerify;

    public static string PasswordHash(string password)
    {
        if (overrideHash is not null)
            return overrideHash(password);
        var salt = RandomNumberGenerator.GetBytes(16);
        return string.Create(CultureInfo.InvariantCulture,
            $"{Mark}:{Rounds}:{Convert.ToHexStringLower(salt)}:{Convert.ToHexStringLower(Digest(password, salt, Rounds))}");
    }

    public static bool PasswordVerify(string password, string hash)
    {
        if (overrideVerify is not null)
            return overrideVerify(password, hash);
        if (IsOld(hash))
            return CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(GenericUtils.GetMD5(password)), Encoding.UTF8.GetBytes(hash));
        return hash.Split(':') is [Mark, var rounds, var salt, var digest]
            && CryptographicOperations.FixedTimeEquals(
                Digest(password, Convert.FromHexString(salt), int.Parse(rounds, CultureInfo.InvariantCulture)), Convert.FromHexString(digest));
    }

    /// <summary>To be made anew at the next sign-in.</summary>
    public static bool IsOld(string hash) => overrideVerify is null && hash.Length == OldLength;

    private static byte[] Digest(string password, byte[] salt, int rounds) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, rounds, HashAlgorithmName.SHA512, 64);
}
