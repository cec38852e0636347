/*
 * Records an attempt to refine an item. The inherited Level is read when Write runs, so the level
 * before the attempt has to be passed in by the caller.
 */
using Engine.Storage;

namespace Torvane;

public partial class LogUpgrade : LogOfItem
{
    public int CharGold;

    /// <summary>Whether a failure would destroy the item.</summary>
    public bool Destroyed;
    public int LevelBeforeUpgrade;
    public string? EnhancerDataIds;
    public string? RequireItems;
    public int RefineRequireGold;

    internal static void Write(
        IPlayerCharacterData character,
        CharacterItem item,
        int levelBefore,
        ItemRefineLevel refineLevel,
        int[]? enhancerDataIds,
        UITextKeys outcome
    ) => Write<LogUpgrade>(LogApiPath.Upgrade, (LogKind)outcome, character, item, entry =>
        {
            entry.CharGold = character.Gold;
            entry.Destroyed = refineLevel.RefineFailDestroyItem;
            entry.LevelBeforeUpgrade = levelBefore;
            // No enhancers, given as null, are written as an empty JSON array.
            entry.EnhancerDataIds = Json.ToJson(enhancerDataIds ?? []);
            // Each requirement ends in a semicolon, so three Ore and one Gem give "Ore:3;Gem:1;".
            // Requirements whose item doesn't exist are left out.
            entry.RequireItems = string.Concat(
                (refineLevel.RequireItems ?? [])
                    .Where(required => required.item.Exists())
                    .Select(required => $"{required.item!.Name}:{required.amount};")
            );
            entry.RefineRequireGold = refineLevel.RequireGold;
        });
}
