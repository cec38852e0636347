/*
 * Makes one cash shop entry from each element of cashShopItemGeneratingList and registers it in
 * GameInstance.CashShopItems by its DataId.
 */
namespace Torvane;

public abstract partial class BaseItem
{
    public void GenerateCashShopItems()
    {
        for (var i = 0; i < cashShopItemGeneratingList.Length; i++)
        {
            // The index in the name tells the entries of one item apart.
            var entry = Definition.Make<CashShopItem>($"<CASHSHOPITEM_{Name}_{i}>").GenerateByItem(this, cashShopItemGeneratingList[i]);
            GameInstance.CashShopItems[entry.DataId] = entry;
        }
    }
}
