namespace Toolkit;

/// <summary>What a kind of item is.</summary>
[Serializable]
public abstract class BaseItemMasterData
{
    public string id = "";
    public uint typeId;
    public uint rarity;
    public long duration;
    public uint[] buyCurrency = [];
    public long[] buyValue = [];
    public uint[] sellCurrency = [];
    public long[] sellValue = [];

    /// <summary>Using it takes units away; otherwise it only marks the stack as in use.</summary>
    public bool consumable;

    public bool stackable;
    public bool tradable;
    public bool deletable;
    public bool giftable;
    public int maximumContain;

    public virtual string displayName { get; set; } = "";

    public virtual string description { get; set; } = "";

    /// <summary>The asset of its picture.</summary>
    public virtual string previewImageName { get; set; } = "";

    /// <summary>How many one stack holds, whatever <see cref="stackable"/> says.</summary>
    internal int Capacity => Math.Max(1, maximumContain);
}
