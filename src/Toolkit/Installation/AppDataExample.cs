/*
 * Reads a network address and a port from a text file into static fields. Load goes through the
 * lines, Fields splits each one, and Apply stores the value if it knows the key. What the file
 * doesn't mention keeps its value, so Load has to run before the fields are used.
 */
using System.Net;
using System.Text.RegularExpressions;

namespace Toolkit;

/// <summary>An installation's settings, from a file that comes with it: lines such as "Port,5001".</summary>
public static partial class AppDataExample
{
    public const string configFileName = "ApplicationConfig.txt";

    private const int DefaultPort = 5001;

    public static IPAddress MainScreenIPAddress = IPAddress.Loopback;
    public static int Port = DefaultPort;

    public static int SelectedLanguageIndex { get; private set; }

    public static void Load() => LoadAppConfig();

    public static void LoadAppConfig()
    {
        if (!Assets.Has(configFileName) || Assets.Load<RawFile>(configFileName) is not { } file)
        {
            Log.Error($"config file not found: {Assets.PathOf(configFileName)}");
            return;
        }
        // A line that ends in both signs leaves an empty piece, which the length check drops
        // before line[0] is read.
        foreach (var line in file.Text.Split('\r', '\n'))
        {
            if (line.Length > 0 && line[0] != '#' && Fields().Matches(line) is { Count: >= 2 } fields)
                Apply(fields[0].Value, fields[1].Value);
        }
    }

    public static void LoadLocalizeText() { }

    public static void ChangeLanguage(int languageIndex) => SelectedLanguageIndex = languageIndex;

    private static void Apply(string key, string value)
    {
        if (key == "MainScreenIpAddress" && !IPAddress.TryParse(value, out MainScreenIPAddress!))
        {
            // The failed TryParse has put null into the field, so the default has to be set again.
            MainScreenIPAddress = IPAddress.Loopback;
            Log.Error($"IPAddress TryParse failed: {value}");
        }
        else if (key == "Port" && !int.TryParse(value, out Port))
        {
            // Here the failed TryParse has left 0.
            Port = DefaultPort;
            Log.Error($"Port TryParse failed: {value}");
        }
    }

    /// <summary>
    /// A part is a quoted text, which may contain commas and keeps its quotes, or a run without
    /// commas: "Port,5001" gives Port and 5001.
    /// </summary>
    [GeneratedRegex("\".+?\"|[^,]+")]
    private static partial Regex Fields();
}
