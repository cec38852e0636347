namespace Torvane;

/// <summary>What becomes of something in a fire.</summary>
public partial struct ConvertItem
{
    /// <summary>So much of it goes at once.</summary>
    public ItemAmount item;

    /// <summary>The fire burns as long as some of it is there.</summary>
    public bool isFuel;

    /// <summary>Seconds.</summary>
    public float convertInterval;
    public ItemAmount convertedItem;
}
