using Engine.Storage;

namespace Torvane;

/// <summary>The file in which an operator sets up a server. Each part of the server takes its own settings from it.</summary>
internal static class ServerConfig
{
    private const string FilePath = "./Config/serverConfig.json";

    /// <summary>Null without a file. One that can't be read throws.</summary>
    public static T? Read<T>() where T : class
    {
        Log.Info($"[{nameof(RestDatabaseClient)}] Reading config file from {FilePath}");
        if (!File.Exists(FilePath))
            return null;
        Log.Info($"[{nameof(RestDatabaseClient)}] Found config file");
        return Json.FromJson<T>(File.ReadAllText(FilePath));
    }
}
