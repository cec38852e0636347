using Engine.Widgets;

namespace Torvane;

/// <summary>What a list of crafts opens on.</summary>
internal static class FirstCraft
{
    private const int FramesUntilOpen = 3;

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

    public static void Select<T>(UISelectionEntry<T>? row)
    {
        if (row is null)
            return;
        row.OnClickSelect();
        ScrollTo(row).Forget();
    }

    /// <summary>It may stand further down, which is known once the panel has its height.</summary>
    public static async Task ScrollTo(Component row)
    {
        await Wait.Frames(FramesUntilOpen);
        if (row.Exists())
            row.GameObject.GetInParent<ScrollView>()?.Show((RectTransform)row.Transform);
    }
}
