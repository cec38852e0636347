/*
 * Looks for known rarity names inside a text, ignoring case, and gives the index or the name of
 * the match.
 */
namespace Torvane;

/// <summary>Tells a rarity from the names of things.</summary>
public static partial class GameUtils
{
    public const int Normal = 0;
    public const int Uncommon = 1;
    public const int Rare = 2;
    public const int Epic = 3;
    public const int Legendary = 4;
    public const int Mythical = 5;

    /// <summary>
    /// The order must match the constants above, because the index is returned as the rarity: "Epic
    /// Sword" gives 3.
    /// </summary>
    internal static readonly string[] RarityNames = ["normal", "uncommon", "rare", "epic", "legendary", "mythical"];

    /// <summary>
    /// A missing refine counts as Normal, but one whose name holds no rarity gives -1.
    /// </summary>
    public static int GetRarity(ItemRefine? itemRefine) => itemRefine.Exists() ? GetRarity(itemRefine.Name) : Normal;

    /// <summary>The first that the text contains; -1 for none.</summary>
    public static int GetRarity(string rarityText) =>
        Array.FindIndex(RarityNames, name => rarityText.Contains(name, StringComparison.OrdinalIgnoreCase));

    public static string GetRarityText(string rarityText) =>
        GetRarity(rarityText) is >= 0 and var index ? RarityNames[index] : "";
}
