/*
 * Describes what the item kinds have in common: identity, type, price, weight, stacking, refining,
 * locking and what dismantling gives back.
 */
namespace Torvane;

public partial interface IItem
{
    int DataId { get; }
    ItemType ItemType { get; }
    GameObject? DropModel { get; }
    int SellPrice { get; }
    float Weight { get; }
    int MaxStack { get; }
    ItemRefine? ItemRefine { get; }
    int MaxLevel { get; }
    float LockDuration { get; }
    int DismantleReturnGold { get; }
    ItemAmount[] DismantleReturnItems { get; }
    CurrencyAmount[] DismantleReturnCurrencies { get; }
    bool CanUseWhenDead { get; }
}
