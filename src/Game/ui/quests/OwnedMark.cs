using Torvane;

namespace Brevant;

/// <summary>Says at a choice that the player has such a thing already; else how it compares with what he wears. Of what is used up nobody has too much.</summary>
public sealed class OwnedMark : Component
{
    [Authored] private UICharacterItem item = null!;
    [Authored] private GameObject owned = null!;
    [Authored] private GameObject compared = null!;

    private (CharacterItem? Thing, int Bag, int Worn) shown;

    protected override void OnFrame()
    {
        if (GameInstance.PlayingCharacter is not { } player)
            return;
        var now = (item.CharacterItem, player.NonEquipItems.Count, player.EquipItems.Count);
        if (shown == now)
            return;
        shown = now;
        var isOwned = item.EquipmentItem is not null && player.Owns(item.CharacterItem.dataId);
        owned.SetActive(isOwned);
        compared.SetActive(!isOwned);
    }
}
