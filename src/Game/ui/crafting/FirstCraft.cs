using Engine.Widgets;

namespace Torvane;

/// <summary>What a list of crafts opens on.</summary>
internal static class FirstCraft
{
    private const int FramesUntilOpen = 3;

    /// <summary>The place of the first that a quest still asks for, else of the first that can be made at once, or simply the first.</summary>
    public static int Find(IEnumerable<BaseItemCraft> crafts)
    {
        if (GameInstance.PlayingCharacter is not { } player)
            return 0;
        var (place, first) = (0, -1);
        foreach (var craft in crafts)
        {
            if (craft.CraftingItem is { } made && IsAskedFor(made, player))
                return place;
            if (first < 0 && craft.CanCraft(player))
                first = place;
            place++;
        }
        return Math.Max(first, 0);
    }

    private static bool IsAskedFor(BaseItem made, IPlayerCharacterData player)
    {
        foreach (var entry in player.Quests)
        {
            if (entry.isComplete || entry.GetQuest() is not { } quest)
                continue;
            var tasks = quest.GetTasks(entry.randomTasksIndex);
            for (var i = 0; i < tasks.Length; i++)
            {
                var asked = tasks[i].taskType switch
                {
                    QuestTaskType.CollectItem => tasks[i].itemAmount.item,
                    QuestTaskType.Crafting => tasks[i].CraftItem,
                    _ => null,
                };
                if (asked != made)
                    continue;
                entry.GetProgress(player, i, out var isDone);
                if (!isDone)
                    return true;
            }
        }
        return false;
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
