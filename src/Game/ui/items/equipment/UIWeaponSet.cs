namespace Torvane;

public partial class UIWeaponSet : UIBase
{
    public UICharacterItem? uiRightHandItem;
    public UICharacterItem? uiLeftHandItem;

    public UIWeaponSets? UIWeaponSets { get; private set; }

    public byte Set { get; private set; }

    public EquipWeapons? EquipWeapons { get; private set; }

    public void SetData(UIWeaponSets uiWeaponSets, byte set, EquipWeapons equipWeapons)
    {
        (UIWeaponSets, Set, EquipWeapons) = (uiWeaponSets, set, equipWeapons);
        uiRightHandItem?.Data = new(equipWeapons.rightHand, InventoryType.EquipWeaponRight);
        uiLeftHandItem?.Data = new(equipWeapons.leftHand, InventoryType.EquipWeaponLeft);
        uiLeftHandItem?.GameObject.SetActive(equipWeapons.leftHand.NotEmptySlot()); // what takes both hands stands in the middle
    }

    public void OnClickChangeWeaponSet()
    {
        UIWeaponSets?.ChangeWeaponSet(Set);
        UICharacterHotkeys.SetUsingHotkey(null);
    }
}
