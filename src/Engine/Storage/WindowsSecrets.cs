/*
 * Keeps named secrets in one JSON file, as a map from each name in plain text to the Base64 of its
 * encrypted bytes. Every call loads the whole map, and a change writes the whole map back. The
 * lock makes loading, changing and saving one step for threads that share this instance.
 */
using System.Runtime.Versioning;
using System.Security.Cryptography;
using System.Text;

namespace Engine.Storage;

/// <summary>A file whose values Windows has encrypted with a key that belongs to the user.</summary>
[SupportedOSPlatform("windows")]
internal sealed class WindowsSecrets : SecretStore
{
    private readonly Lock gate = new();

    private static string Place => AppFolders.DataFile("secrets.json");

    public override string? Read(string name)
    {
        lock (gate)
        {
            if (!Load().TryGetValue(name, out var hidden))
                return null;
            // A value that can't be decoded or decrypted reads as null, just like a missing name;
            // its entry stays in the file.
            try
            {
                return Encoding.UTF8.GetString(ProtectedData.Unprotect(Convert.FromBase64String(hidden), null, DataProtectionScope.CurrentUser));
            }
            catch (Exception error) when (error is CryptographicException or FormatException)
            {
                return null; // copied from another machine
            }
        }
    }

    public override void Write(string name, string secret)
    {
        lock (gate)
        {
            var all = Load();
            // Read undoes these steps in reverse, so encoding, null entropy and Base64 must match
            // there.
            all[name] = Convert.ToBase64String(ProtectedData.Protect(Encoding.UTF8.GetBytes(secret), null, DataProtectionScope.CurrentUser));
            Save(all);
        }
    }

    public override void Remove(string name)
    {
        lock (gate)
        {
            var all = Load();
            if (all.Remove(name))
                Save(all);
        }
    }

    private static Dictionary<string, string> Load() =>
        File.Exists(Place) && Json.TryFromJson<Dictionary<string, string>>(File.ReadAllText(Place), out var all) ? all : [];

    private static void Save(Dictionary<string, string> all) => SafeFile.Write(Place, Encoding.UTF8.GetBytes(Json.ToJson(all)));
}
