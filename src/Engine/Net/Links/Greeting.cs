using System.Security.Cryptography;
using System.Text;
using LiteNetLib.Utils;

namespace Engine.Net;

/// <summary>What a client says when it knocks: the key, its edition, and to a server that wants to know more, its name and a proof.</summary>
internal static class Greeting
{
    // In seconds. So long a proof that somebody overheard would still open.
    private const long LongestAge = 60;

    public static NetDataWriter Write(NetworkClient client)
    {
        var (name, secret) = (client.Name, client.Secret);
        var data = new NetDataWriter();
        data.Put(client.ConnectionKey);
        data.Put(client.Edition.Number);
        data.Put(client.Edition.Version ?? "");
        if (name.Length + secret.Length == 0)
            return data;
        var time = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
        data.Put(name);
        data.Put(time);
        data.Put(Prove(name, time, secret));
        return data;
    }

    /// <summary>Says what is wrong; null if it is welcome.</summary>
    public static string? Check(NetDataReader data, string key, string secret, out string name, out Edition edition)
    {
        (name, edition) = ("", new(0, ""));
        if (!data.TryGetString(out var theirs) || theirs != key)
            return "another key";
        // It's written into the log, so it has to be what it says.
        if (data.TryGetInt(out var number) && data.TryGetString(out var version))
            edition = new(number, Version.TryParse(version, out var parsed) ? parsed.ToString() : "");
        var isNamed = data.TryGetString(out var given);
        name = given ?? "";
        if (secret.Length == 0)
            return null;
        if (!isNamed || !data.TryGetLong(out var time) || data.AvailableBytes != SHA256.HashSizeInBytes)
            return "no proof";
        if (!CryptographicOperations.FixedTimeEquals(data.GetRemainingBytesSpan(), Prove(name, time, secret)))
            return "another secret";
        var age = DateTimeOffset.UtcNow.ToUnixTimeSeconds() - time;
        return Math.Abs(age) > LongestAge ? $"a clock that differs by {age} seconds" : null;
    }

    private static byte[] Prove(string name, long time, string secret) =>
        HMACSHA256.HashData(Encoding.UTF8.GetBytes(secret), Encoding.UTF8.GetBytes($"{time}\n{name}"));
}
