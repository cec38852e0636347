namespace Torvane;

// Beside what is worn in its place now.
public partial class UICharacterItem
{
    public UICharacterItem[] uiComparingEquipments = [];
    public bool dontShowComparingEquipments;

    public void SetupAndShowUIComparingEquipment(int index, CharacterItem characterItem, InventoryType inventoryType, int indexOfData)
    {
        if (index >= uiComparingEquipments.Length || !uiComparingEquipments[index].Exists())
            return;
        uiComparingEquipments[index].Setup(new(characterItem, inventoryType), GameInstance.PlayingCharacter, indexOfData);
        uiComparingEquipments[index].Show();
    }

    private void HideComparison()
    {
        foreach (var worn in uiComparingEquipments)
            worn?.Hide();
    }

    private void ShowComparison()
    {
        if (uiComparingEquipments.Length == 0 || dontShowComparingEquipments)
            return;
        HideComparison();
        if (!IsOwningCharacter() || GameInstance.PlayingCharacter is not { } player)
            return;
        var shown = 0;
        if (WeaponItem is not null)
            CompareHands(player, static worn => worn.GetWeaponItem() is not null, ref shown);
        else if (ShieldItem is not null)
            CompareHands(player, static worn => worn.GetShieldItem() is not null, ref shown);
        else if (ArmorItem is { } armor)
        {
            for (var i = 0; i < player.EquipItems.Count; i++)
            {
                if (player.EquipItems[i].GetArmorItem()?.ArmorType == armor.ArmorType)
                    Compare(player.EquipItems[i], InventoryType.EquipItems, i, ref shown);
            }
        }
    }

    private void CompareHands(IPlayerCharacterData player, Func<CharacterItem, bool> isOfKind, ref int shown)
    {
        if (isOfKind(player.EquipWeapons.rightHand))
            Compare(player.EquipWeapons.rightHand, InventoryType.EquipWeaponRight, 0, ref shown);
        if (isOfKind(player.EquipWeapons.leftHand))
            Compare(player.EquipWeapons.leftHand, InventoryType.EquipWeaponLeft, 0, ref shown);
    }

    private void Compare(CharacterItem worn, InventoryType inventoryType, int index, ref int shown)
    {
        if (worn.id != CharacterItem.id)
            SetupAndShowUIComparingEquipment(shown++, worn, inventoryType, index);
    }
}
