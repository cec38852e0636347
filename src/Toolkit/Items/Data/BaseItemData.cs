using Engine.Storage;

namespace Toolkit;

/// <summary>A stack that a player owns.</summary>
[Serializable]
public abstract class BaseItemData<T> where T : BaseItemMasterData
{
    public string id = "";
    public string masterId = "";
    public uint rarity;
    public int amount;
    public bool isUsing;
    public string useBy = "";

    /// <summary>Set by the inventory that holds the stack; it isn't stored.</summary>
    internal T MasterData { get; set; } = null!;

    /// <summary>With the same id.</summary>
    internal T1 Clone<T1>(T masterData) where T1 : BaseItemData<T>
    {
        var copy = Json.Copy((T1)this);
        copy.MasterData = masterData;
        return copy;
    }
}
