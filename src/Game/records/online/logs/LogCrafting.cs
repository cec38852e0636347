/*
 * Records a crafting result: the inherited fields describe the item made, and those here tell what
 * it was made from and at what price.
 */
namespace Torvane;

public partial class LogCrafting : LogOfItem
{
    public int CharGold;
    public string? RequireItems;
    public int CraftingItemDataId;
    public int CraftingAmount;
    public int RequireGold;

    internal static void Write(
        IPlayerCharacterData character,
        LogKind kind,
        CharacterItem made,
        BaseItem source,
        IEnumerable<string> requirements,
        int amount,
        int requireGold
    ) => Write<LogCrafting>(LogApiPath.Crafting, kind, character, made, entry =>
        {
            entry.CharGold = character.Gold;
            // Two entries "Ore:2" and "Wood:1" become "Ore:2|Wood:1"; no requirements give an
            // empty string.
            entry.RequireItems = string.Join("|", requirements);
            entry.CraftingItemDataId = source.DataId;
            entry.CraftingAmount = amount;
            entry.RequireGold = requireGold;
        });
}
