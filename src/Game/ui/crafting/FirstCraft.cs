namespace Torvane;

/// <summary>What a list of crafts opens on.</summary>
internal static class FirstCraft
{
    /// <summary>The place of the first that can be made at once, or simply the first.</summary>
    public static int Find(IEnumerable<BaseItemCraft> crafts)
    {
        if (GameInstance.PlayingCharacter is not { } player)
            return 0;
        var place = 0;
        foreach (var craft in crafts)
        {
            if (craft.CanCraft(player))
                return place;
            place++;
        }
        return 0;
    }
}
