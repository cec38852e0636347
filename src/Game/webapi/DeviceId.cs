using System.Security.Cryptography;
using System.Text;
using Engine.Storage;

namespace Brevant;

/// <summary>By what a guest is known: a random number, made once for each installation.</summary>
public static class DeviceId
{
    private const string Name = "DeviceId";

    public static string Value
    {
        get
        {
            if (Preferences.GetString(Name) is { Length: > 0 } known)
                return known;
            var made = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));
            Preferences.SetString(Name, made);
            Preferences.Save(); // what it signs must still be its own if the game dies in the next second
            return made;
        }
    }

    /// <summary>For logs: whoever reads it can't sign in with it.</summary>
    public static string Hash => Convert.ToHexStringLower(SHA1.HashData(Encoding.UTF8.GetBytes(Value)));

    /// <summary>Only this device can make it, and it's good for nothing else.</summary>
    public static string Sign(string text) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(Value), Encoding.UTF8.GetBytes(text)));
}
