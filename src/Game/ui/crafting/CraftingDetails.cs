/*
 * Writes the tier and rarity of an item as localized text, under keys made from the values
 * themselves.
 */
using System.Globalization;
using Torvane;

namespace Brevant;

/// <summary>How good a crafted item will be.</summary>
public partial class CraftingDetails : Component
{
    public TextWrapper? tierValue;
    public TextWrapper? qualityValue;

    public void SetData(BaseItem item)
    {
        // The number is the key: tier 3 looks up "3", while 0 or less clears the text.
        tierValue?.text = item.Tier > 0 ? LocalizeManager.Instance.GetText(item.Tier.ToString(CultureInfo.InvariantCulture)) : "";
        qualityValue?.text = LocalizeManager.Instance.GetText(TextKeyOf((Rarity)item.Rarity));
    }

    /// <summary>
    /// A member named Rare would give TEXT_RARE, whatever the culture.
    /// </summary>
    internal static string TextKeyOf(Rarity rarity) => $"TEXT_{rarity.ToString().ToUpperInvariant()}";
}
