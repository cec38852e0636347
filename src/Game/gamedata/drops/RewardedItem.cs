namespace Torvane;

public partial struct RewardedItem
{
    public BaseItem? item;
    public int level;
    public int amount;
    public int randomSeed;
}
