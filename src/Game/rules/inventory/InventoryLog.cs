using Engine.Storage;

namespace Torvane;

/// <summary>
/// Tells the cluster's log what comes into and leaves inventories. A process without a connection to the log writes
/// nothing.
/// </summary>
public static class InventoryLog
{
    /// <summary>The operation that the changes belong to, as "MoveItemToStorage"; it decides what is logged, and as what.</summary>
    public static string CallPath { get; private set; } = "";

    /// <summary>Names the operation until the result is disposed.</summary>
    public static Scope Within(string operation)
    {
        var before = CallPath;
        CallPath = before.Length == 0 ? operation : $"{before} > {operation}";
        return new Scope(before);
    }

    public readonly struct Scope(string before) : IDisposable
    {
        public void Dispose() => CallPath = before;
    }

    private static bool IsStorageMove => CallPath.Contains("MoveItemToStorage") || CallPath.Contains("MoveItemFromStorage");

    public static void Increased(IPlayerCharacterData? player, CharacterItem item, Dictionary<int, CharacterItem>? finalSlots)
    {
        if (PlayerLog.Current is null || IsStorageMove || item.GetItem() is not { IsLog: true })
            return;
        var isGacha = CallPath.Contains("Gacha");
        Write(player, isGacha ? LogKind.AddFromGacha : LogKind.IncreaseItem, item, item.amount, -1, finalSlots, isGacha);
    }

    public static void Decreased(IPlayerCharacterData? player, CharacterItem item, int amount, int index)
    {
        if (PlayerLog.Current is null || IsStorageMove || item.GetItem() is not { IsLog: true })
            return;
        var isSelling = CallPath.Contains("SellItem");
        var finalSlots = new Dictionary<int, CharacterItem> { [index] = item };
        Write(player, isSelling ? LogKind.SellingItem : LogKind.DecreaseItem, item, amount, index, finalSlots, isSelling);
    }

    private static void Write(
        IPlayerCharacterData? player,
        LogKind kind,
        CharacterItem item,
        int amount,
        int index,
        Dictionary<int, CharacterItem>? finalSlots,
        bool hidesPath
    )
    {
        var entry = new LogInventory
        {
            CharId = player?.Id ?? "",
            CharName = player?.CharacterName ?? "",
            LogKind = kind,
            DataId = item.dataId,
            Idx = index,
            Amount = amount,
            Map = player?.CurrentMapName ?? "",
            Location = player.GetLocationString(),
            FinalSlots = finalSlots is null ? "" : Json.ToJson(finalSlots),
            StackTrace = hidesPath ? "" : CallPath,
        };
        PlayerLog.Current!.LogAsync(LogApiPath.Inventory, player?.GetConnectionId() ?? 0, entry).Forget();
    }
}
