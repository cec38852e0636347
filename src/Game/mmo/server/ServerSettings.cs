/*
 * Works out a server's settings from a JSON file in its folder and from the command line. The
 * constructor finds the folder, creates the file if there is none, and keeps its entries in
 * config. Each Read overload then takes the caller's value as the default, lets Find replace it
 * with the file's, and in most cases lets the command line have the last word. Find also notes
 * every name asked for, so NameUnknown must run after the last Read; otherwise it would report
 * settings that are yet to be read.
 */
using System.Security.Cryptography;
using Engine.Storage;
using Newtonsoft.Json;

namespace Torvane.MMO;

/// <summary>
/// What the operator has decided: in a file, whose first version is written here, or on the command line, which wins. Settings are
/// called like the fields that they go into.
/// </summary>
public sealed class ServerSettings
{
    /// <summary>
    /// The whole command line with the program in first place; Arguments cuts off that element, so
    /// there must be at least one.
    /// </summary>
    private readonly string[] arguments;
    /// <summary>
    /// Raw values as the JSON reader made them, not yet of the type that a setting needs; Find's
    /// reader converts them.
    /// </summary>
    private readonly Dictionary<string, object?> config;
    private readonly string file;

    // Those of the web services are read elsewhere.
    private readonly HashSet<string> known = ["server", "folder", "dbApiUrl", "dbSecretKey", "logApiUrl", "logSecretKey"];

    /// <summary>
    /// Lets Find take the ConfigReader.ReadConfigs overload that fits T as a plain method group.
    /// </summary>
    private delegate bool ReadConfig<T>(IDictionary<string, object?>? config, string name, out T value, T otherwise);

    public ServerSettings(string[] arguments)
    {
        this.arguments = arguments;
        Folder = FindFolder(arguments);
        file = FindFile(Folder);
        if (!File.Exists(file))
            WriteFirst(file);
        try
        {
            // An empty file or a bare null deserializes to null, which counts as a file without
            // settings.
            config = JsonConvert.DeserializeObject<Dictionary<string, object?>>(File.ReadAllText(file)) ?? [];
        }
        catch (JsonException error)
        {
            throw new FormatException($"{file} can't be read: {error.Message}");
        }
        Log.Info($"settings of the server: {file}");
    }

    /// <summary>Its settings, logs and store.</summary>
    public string Folder { get; }

    /// <summary>What the command line says, without the program itself.</summary>
    public string[] Arguments => arguments[1..];

    /// <summary>
    /// A relative folder is resolved against the current directory: "--folder data" begun in /srv
    /// gives /srv/data.
    /// </summary>
    public static string FindFolder(string[] arguments) =>
        Path.GetFullPath(ConfigReader.ReadArgs(arguments, "--folder", out string? folder) ? folder! : Path.Combine(AppFolders.Data, "Server"));

    public static string FindFile(string folder) => Path.Combine(folder, "Config", "serverConfig.json");

    /// <summary>The file says something about it.</summary>
    public bool Knows(string name) => config.ContainsKey(name);

    /// <summary>After all have been read, also those of other roles: the rest is misspelt.</summary>
    public void NameUnknown()
    {
        // Here a name stands bare, while the command line has it behind two dashes, which the next
        // loop cuts off before it compares.
        foreach (var name in config.Keys.Where(name => !known.Contains(name)))
            Log.Warning($"there is no setting '{name}', as in {file}");
        foreach (var name in arguments.Where(name => name.StartsWith("--", StringComparison.Ordinal) && !known.Contains(name[2..])))
            Log.Warning($"there is no setting '{name}'");
    }

    public bool Has(string name) => ConfigReader.IsArgsProvided(arguments, $"--{name}");

    public void Read(string name, ref string value)
    {
        // The file's text becomes the default for the command line, so it stays when no argument
        // is given; null ends as an empty text.
        var given = Find<string?>(name, value, "a text", ConfigReader.ReadConfigs);
        ConfigReader.ReadArgs(arguments, $"--{name}", out given, given);
        value = given ?? "";
    }

    public void Read(string name, ref int value)
    {
        value = Find<int>(name, value, "a whole number", ConfigReader.ReadConfigs);
        if (Has(name) && !ConfigReader.ReadArgs(arguments, $"--{name}", out value, value))
            throw new FormatException($"--{name} needs a whole number");
    }

    public void Read(string name, ref float value)
    {
        // Json.NET reads 5 as a long but 5.0 as a double. The entry is turned into a double first,
        // so that both spellings are read alike.
        if (config.GetValueOrDefault(name) is long whole)
            config[name] = (double)whole;
        value = Find<float>(name, value, "a number", ConfigReader.ReadConfigs);
        if (Has(name) && !ConfigReader.ReadArgs(arguments, $"--{name}", out value, value))
            throw new FormatException($"--{name} needs a number");
    }

    /// <summary>On the command line the name alone says yes.</summary>
    public void Read(string name, ref bool value)
    {
        value = Find<bool>(name, value, "true or false", ConfigReader.ReadConfigs);
        // "--name" and "--name yes" give true; only the exact text "false" gives false, whatever
        // the file says.
        if (Has(name))
            value = !ConfigReader.ReadArgs(arguments, $"--{name}", out string? given) || given != "false";
    }

    public void Read(string name, ref List<string> value)
    {
        value = Find<List<string>>(name, value, "a list of texts", ConfigReader.ReadConfigs);
        if (ConfigReader.ReadArgs(arguments, $"--{name}", out List<string> given))
            value = given;
    }

    /// <summary>
    /// For lists of records; these come from the file alone, with no form for the command line.
    /// </summary>
    public void Read<T>(string name, ref List<T> value) => value = Find<List<T>>(name, value, "a list", ConfigReader.ReadConfigs);

    private T Find<T>(string name, T otherwise, string kind, ReadConfig<T> read)
    {
        // Noted before reading, so a setting with a bad value still counts as known.
        known.Add(name);
        try
        {
            read(config, name, out var value, otherwise);
            return value;
        }
        catch (Exception error) when (error is InvalidCastException or NullReferenceException or ArgumentException or JsonException or FormatException)
        {
            throw new FormatException($"the setting '{name}' in {file} needs {kind}");
        }
    }

    // Several processes may begin at once; the first one's secret counts.
    private static void WriteFirst(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        // 64 lowercase hex digits, which is 256 random bits.
        var text = JsonConvert.SerializeObject(
            new Dictionary<string, object> { ["clusterSecret"] = RandomNumberGenerator.GetHexString(64, true) }, Formatting.Indented);
        // CreateNew refuses a file that exists, so a secret once written is never replaced here.
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        // Setting this mode throws on Windows. Elsewhere the file is created readable and writable
        // by its owner alone, with no moment in between when others could open it.
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using var writer = new StreamWriter(file, options);
        writer.WriteLine(text);
    }
}
