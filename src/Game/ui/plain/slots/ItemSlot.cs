/*
 * Stands for a place and not for an item: Item looks up what lies at Index on each read, so the
 * slot follows the bag as it changes. OnFrame draws the result, and clicks and drags become
 * requests through Inventory or the worn slot.
 */
using Torvane;

namespace Brevant;

/// <summary>One place of the bag.</summary>
public sealed class ItemSlot : PlainSlot
{
    public int Index { get; set; }

    /// <summary>
    /// Null for an index past the end as well as for an empty entry.
    /// </summary>
    public CharacterItem? Item =>
        GameInstance.PlayingCharacterEntity is { } player && player.Exists() && Index < player.NonEquipItems.Count
        && player.NonEquipItems[Index] is { } item && item.NotEmptySlot()
            ? item
            : null;

    public override bool IsEmpty => Item is null;

    protected override void OnFrame()
    {
        var item = Item;
        Show(item?.GetItem()?.Icon, item?.amount ?? 0);
        wait.Fill = item is null ? 0 : CoolDowns.OfItem(item.dataId);
    }

    /// <summary>
    /// Needs an item and a player, so it must not be called on an empty slot.
    /// </summary>
    protected override (string Title, string Text) Describe() =>
        ItemTexts.Describe(Item!, GameInstance.PlayingCharacterEntity!, isWorn: false);

    protected override bool Take(PlainSlot source)
    {
        if (source is ItemSlot other)
            Inventory.Swap(other.Index, Index);
        else if (source is WornSlot worn)
            worn.TakeOff(IsEmpty ? Index : -1);
        else
            return false;
        // Says that the source was of a fitting kind, not that the request succeeded.
        return true;
    }

    protected override void Use() => Inventory.Use(Index);

    protected override void ThrowAway() => Inventory.Drop(Index);

    protected override void OpenMenu() => PlainGameplay.Current?.ItemMenu.Open(this);
}
