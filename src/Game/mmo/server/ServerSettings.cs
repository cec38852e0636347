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
    private readonly string[] arguments;
    private readonly Dictionary<string, object?> config;

    public ServerSettings(string[] arguments)
    {
        this.arguments = arguments;
        Folder = FindFolder(arguments);
        var file = FindFile(Folder);
        if (!File.Exists(file))
            WriteFirst(file);
        config = JsonConvert.DeserializeObject<Dictionary<string, object?>>(File.ReadAllText(file)) ?? [];
        Log.Info($"settings of the server: {file}");
    }

    /// <summary>Its settings, logs and store.</summary>
    public string Folder { get; }

    /// <summary>What the command line says, without the program itself.</summary>
    public string[] Arguments => arguments[1..];

    public static string FindFolder(string[] arguments) =>
        Path.GetFullPath(ConfigReader.ReadArgs(arguments, "--folder", out string? folder) ? folder! : Path.Combine(AppFolders.Data, "Server"));

    public static string FindFile(string folder) => Path.Combine(folder, "Config", "serverConfig.json");

    /// <summary>The file says something about it.</summary>
    public bool Knows(string name) => config.ContainsKey(name);

    public bool Has(string name) => ConfigReader.IsArgsProvided(arguments, $"--{name}");

    public void Read(string name, ref string value)
    {
        ConfigReader.ReadConfigs(config, name, out string? given, value);
        ConfigReader.ReadArgs(arguments, $"--{name}", out given, given);
        value = given ?? "";
    }

    public void Read(string name, ref int value)
    {
        ConfigReader.ReadConfigs(config, name, out value, value);
        if (Has(name) && !ConfigReader.ReadArgs(arguments, $"--{name}", out value, value))
            throw new FormatException($"--{name} needs a whole number");
    }

    public void Read(string name, ref float value)
    {
        ConfigReader.ReadConfigs(config, name, out value, value);
        if (Has(name) && !ConfigReader.ReadArgs(arguments, $"--{name}", out value, value))
            throw new FormatException($"--{name} needs a number");
    }

    /// <summary>On the command line the name alone says yes.</summary>
    public void Read(string name, ref bool value)
    {
        ConfigReader.ReadConfigs(config, name, out value, value);
        value |= Has(name);
    }

    public void Read(string name, ref List<string> value)
    {
        ConfigReader.ReadConfigs(config, name, out value, value);
        if (ConfigReader.ReadArgs(arguments, $"--{name}", out List<string> given))
            value = given;
    }

    public void Read<T>(string name, ref List<T> value) => ConfigReader.ReadConfigs(config, name, out value, value);

    // Several processes may begin at once; the first one's secret counts.
    private static void WriteFirst(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var text = JsonConvert.SerializeObject(new Dictionary<string, object> { ["clusterSecret"] = RandomNumberGenerator.GetHexString(64, true) }, Formatting.Indented);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        using var writer = new StreamWriter(file, options);
        writer.WriteLine(text);
    }
}
