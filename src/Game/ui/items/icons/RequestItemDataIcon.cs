/*
 * Adds the player's total from all storages to an item icon, written after the base has drawn the
 * item.
 */
using System.Globalization;
using Torvane;

namespace Brevant;

/// <summary>Besides, how many the player has of it.</summary>
public partial class RequestItemDataIcon : ItemDataIcon
{
    public TextWrapper hadAmountText = null!;

    public override void SetItem(BaseItem item, int amount)
    {
        base.SetItem(item, amount);
        ShowOwned(item);
    }

    public override void SetItem(BaseItem item, string amount)
    {
        base.SetItem(item, amount);
        ShowOwned(item);
    }

    private void ShowOwned(BaseItem item)
    {
        // No player counts as 0. With a MaxStack of 20, 0 is red, 1 to 19 are plain, 20 and more
        // are green.
        var owned = GameInstance.PlayingCharacter?.CountItemFromAllStorages(item.DataId) ?? 0;
        hadAmountText.text = owned < 1 ? "<color=red>0</color>"
            : owned < item.MaxStack ? owned.ToString(CultureInfo.InvariantCulture)
            : $"<color=green>{owned}</color>";
    }
}
