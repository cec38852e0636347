using Engine.Storage;
using Torvane.MMO;

namespace Torvane;

/// <summary>What the web services of a server take from its settings' file before anything of it has started.</summary>
internal static class ServerConfig
{
    /// <summary>Null without a file. One that can't be read throws.</summary>
    public static T? Read<T>() where T : class
    {
        var path = ServerSettings.FindFile(ServerSettings.FindFolder(Environment.GetCommandLineArgs()));
        Log.Info($"[{nameof(RestDatabaseClient)}] Reading config file from {path}");
        if (!File.Exists(path))
            return null;
        Log.Info($"[{nameof(RestDatabaseClient)}] Found config file");
        return Json.FromJson<T>(File.ReadAllText(path));
    }

    /// <summary>What the operator says, or else what the scene does. Everybody knows the scene's key, so it counts on this machine alone.</summary>
    public static (string Address, string Key) Choose(string address, string key, string? givenAddress, string? givenKey)
    {
        address = givenAddress ?? address;
        return (address, givenKey ?? (Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.IsLoopback ? key : ""));
    }
}
