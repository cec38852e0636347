namespace Torvane;

public static partial class AppData
{
    /// <summary>What has to be here before a phase of the program begins; nothing if it isn't listed.</summary>
    public static Dictionary<AppState, string[]> AssetsLoadGroupDict { get; } = [];

    internal static async Task Fill()
    {
        var table = await ResourceController.GetAssetAddressable<AssetsLoadGroups>("AssetsLoadGroups", permanent: true)
            ?? throw new InvalidOperationException("nobody says what the phases of the program need: there is no 'AssetsLoadGroups'");
        foreach (var entry in table.Data)
        {
            if (!AssetsLoadGroupDict.TryAdd(entry.Id, [.. entry.Groups]))
                Log.Error($"AssetsLoadGroupDict Add Failed: key {entry.Id}");
        }
    }
}
