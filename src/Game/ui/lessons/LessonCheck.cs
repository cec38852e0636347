/*
 * Compares fixed names, list places and map positions with the game's content and returns one
 * sentence for each mismatch. Check only gathers: it adds the names of trackers to 'found' and
 * reports nothing itself. CheckAll reads that set, so it must come after Check has been given the
 * assets, or names that do exist are reported as missing. Its other comparisons don't depend on
 * Check, for they load their tables, maps and the cooking fire by asset name.
 */
using Brevant;

namespace Torvane;

/// <summary>Names what a lesson would miss: lessons know things by their names, by their places in lists, and by where they stand.</summary>
internal sealed class LessonCheck : IContentCheck
{
    /// <summary>
    /// The limit itself is too far: somebody 7.9 from the place counts, somebody exactly 8 away
    /// doesn't.
    /// </summary>
    private const float Reach = 8;
    /// <summary>
    /// Counted from 0 among the fire's equipment only, so this is the seventh piece.
    /// </summary>
    private const int Pouch = 6;

    // What is made at the village's fire, by its place in the list.
    private static readonly Dictionary<int, string> fire = new()
    {
        [0] = "water_bottle",
        [2] = "roasted_chicken",
        [4] = "StoneBlade",
        [6] = "StonePickaxe",
        [7] = "StoneKnife",
        [8] = "StoneAxe",
        [9] = "wooden_spear",
        [10] = "Poultice",
        [11] = "basic_armor",
    };

    /// <summary>
    /// Compared exactly, upper and lower case included, with the trackers' gameObjectName.
    /// </summary>
    private static readonly string[] shown =
    [
        "Branch", "grass_item", "comfrey_item", "stone_item", "Oak_Tree_interact", "stone_interact", "Campfire", "Chicken", "Deer", "Wolf", "Bear", "SaveZone",
        Materials.Water,
    ];

    private static readonly (string Map, Vector3 Place)[] meetings =
    [
        ("Map00_Zerezo_Country_Side_MapInfo", new(111.782f, 5.616f, 136.396f)),
        ("Map00_Zerezo_Country_Side_MapInfo", new(100.2f, 3.8f, 47.08f)),
        ("Map01_New_Dawn_MapInfo", new(320.6475f, 21.434f, 462.8265f)),
    ];

    private readonly HashSet<string> found = [];

    public IEnumerable<string> Check(EngineObject asset)
    {
        // This is no iterator, so the names are kept even if the caller never walks through the
        // empty result.
        if (asset is GameObject template)
            found.UnionWith(template.GetAllInChildren<NavigatorTracking>(true).Select(tracking => tracking.gameObjectName));
        return [];
    }

    /// <summary>
    /// The spreads run all three checks during the call, so names found afterwards don't change the
    /// list that was returned.
    /// </summary>
    public IEnumerable<string> CheckAll() => [.. CheckWays(), .. CheckWords(), .. CheckGifts()];

    // The first spear would be made of it.
    private static IEnumerable<string> CheckGifts() =>
        Assets.Load<DailyRewardCalendar>("DailyRewards")!.days.Where(day => day.item is WoodItem)
            .Select(day => $"a day gives {day.item.Id}, which the first spear would use up");

    private static IEnumerable<string> CheckWords()
    {
        var texts = Assets.Load<LocalizeDataBase>(LocalizeManager.Table)!.listlocalizeText.Select(row => row.KEY).ToHashSet();
        var words = Assets.Load<TutorialDialogueLibrary>("TutorialDialogueLibrary")!;
        var spoken = words.tutorialDialogueData.SelectMany(data => data.tutorialType).Select(task => task.Chosen)
            .Concat(words.sideTutorialDialogueData.SelectMany(data => data.tutorialType).Select(task => task.Chosen));
        // Main and side lessons come in one sequence, so both are held to the same two rules.
        foreach (var state in spoken)
        {
            // A null Chosen gets this one message; the empty list in the next loop then stands in
            // for its missing dialogue.
            if (state is null)
                yield return "the words of a lesson stand in the field of another one";
            foreach (var key in state?.dialogue.Where(key => !texts.Contains(key)) ?? [])
                yield return $"nobody can say '{key}': there is no such text in {LocalizeManager.Table}";
        }
    }

    private IEnumerable<string> CheckWays()
    {
        foreach (var missing in shown.Except(found))
            yield return $"lessons lead to '{missing}', and nothing has a 'NavigatorTracking' of that name";
        foreach (var (map, place) in meetings)
        {
            // Anybody near enough will do: who it is isn't compared.
            if (!Assets.Load<BaseMapInfo>(map)!.NpcSpawnDatas.Any(person => Vector3.Distance(person.Position, place) < Reach))
                yield return $"lessons lead to somebody at {place} of {map}, and nobody stands there";
        }
        var quests = Assets.Load<QuestDataBase>("QuestDatabase")!;
        // Entries with a null quest are dropped first, so a lesson that is listed without a quest
        // is reported like one that isn't listed.
        foreach (var lesson in Enum.GetValues<TutorialType>().Except(quests.mainQuests.Where(entry => entry.Quest is not null).Select(entry => entry.QuestId)))
            yield return $"the lesson {lesson} has no quest";
        foreach (var lesson in Enum.GetValues<ESideTutorialType>()
            .Except(quests.sideQuests.Where(entry => entry.Quest is not null).Select(entry => entry.QuestId)))
            yield return $"the lesson {lesson} has no quest";
        foreach (var problem in CheckFire(Assets.Load<GameObject>("Station/CookingFire")!.Get<CraftStationEntity>()!.craftFormulas))
            yield return problem;
    }

    private static IEnumerable<string> CheckFire(BaseCraftFormula[] offered)
    {
        foreach (var (place, item) in fire)
        {
            // 'is var' matches null too, so a list that is too short, or a formula without an
            // item, is reported as "nothing". With ten formulas, places 0 to 9 exist, and 10 and
            // 11 are reported.
            if (offered.ElementAtOrDefault(place)?.ItemCraft.CraftingItem?.Id is var made && made != item)
                yield return $"lessons point at the {place}th thing of the fire's list for '{item}', and find {made ?? "nothing"}";
        }
        // The filter keeps the list's order but closes its gaps: a new formula of another category
        // shifts the places checked above, not this one.
        var clothes = offered.Where(formula => formula.CategoryCraft == ECategoryItem.EQUIPMENT).ToList();
        if (clothes.ElementAtOrDefault(Pouch)?.ItemCraft.CraftingItem?.Id != "bag_basic_pouch")
            yield return $"a lesson points at the {Pouch}th piece of equipment of the fire's list for a bag, and finds something else";
    }
}
