using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Says at a choice that the player has such a thing already; else how it compares with what he wears. A bow doesn't compare with a sword.
/// Of what is used up nobody has too much. What he can't use yet says when.
/// </summary>
public sealed class OwnedMark : Component
{
    [Authored] private UICharacterItem item = null!;
    [Authored] private GameObject owned = null!;
    [Authored] private GameObject compared = null!;
    [Authored] private Label later = null!;

    private (CharacterItem? Thing, int Bag, int Worn, IWeaponItem? Held, int Level) shown;

    protected override void OnFrame()
    {
        if (GameInstance.PlayingCharacter is not { } player)
            return;
        var held = player.EquipWeapons.GetRightHandWeaponItem();
        var now = (item.CharacterItem, player.NonEquipItems.Count, player.EquipItems.Count, held, player.Level);
        if (shown == now)
            return;
        shown = now;
        var isOwned = item.EquipmentItem is not null && player.Owns(item.CharacterItem.dataId);
        owned.SetActive(isOwned);
        var level = item.EquipmentItem?.Requirement.level ?? 0;
        var isForLater = !isOwned && level > player.Level;
        if (isForLater)
            later.Text = TextFormat.Format(LanguageManager.GetText(nameof(UIFormatKeys.UI_FORMAT_LEVEL)), level);
        later.GameObject.SetActive(isForLater);
        compared.SetActive(!isOwned && !isForLater && item.EquipmentItem is not null && (item.WeaponItem is null || item.WeaponItem.WeaponType == held?.WeaponType));
    }
}
