namespace Toolkit;

/// <summary>A recipe.</summary>
[Serializable]
public class BaseBlueprintData
{
    public uint id;
    public string craftId = "";
    public uint type;
    public uint rarity;

    /// <summary>For whoever throws the dice.</summary>
    public int successRate;

    /// <summary>How often at once.</summary>
    public int maxAmount;

    /// <summary>For each try.</summary>
    public MashData[] mashes = [];

    /// <summary>For each try that succeeds.</summary>
    public MashData[] products = [];

    public virtual string displayName { get; set; } = "";

    public virtual string description { get; set; } = "";

    public virtual string previewImageName { get; set; } = "";

    protected internal virtual int MaxAmount => Math.Max(1, maxAmount);
}
