namespace Torvane;

/// <summary>What a character wears and holds, each thing in its place.</summary>
public partial class UIEquipItems : UIBase
{
    private const string RightHand = "<RIGHT_HAND>";
    private const string LeftHand = "<LEFT_HAND>";

    public UICharacterItem? uiDialog;
    public UIEquipWeaponsPair[] equipWeaponSlots = [];
    public UIEquipItemPair[] otherEquipSlots = [];
    public bool notForOwningCharacter;

    private Dictionary<string, UICharacterItem>? cacheEquipItemSlots;
    private BasePlayerCharacterEntity? followed;

    public bool NotForOwningCharacter
    {
        get => notForOwningCharacter;
        set
        {
            notForOwningCharacter = value;
            Follow(notForOwningCharacter ? null : GameInstance.PlayingCharacterEntity);
        }
    }

    public ICharacterData? Character { get; protected set; }

    public Dictionary<string, UICharacterItem> CacheEquipItemSlots => cacheEquipItemSlots ?? MakeSlots();

    public UICharacterItemSelectionManager CacheSelectionManager =>
        (field ??= GetOrAdd<UICharacterItemSelectionManager>()).With(UISelectionMode.SelectSingle);

    public static string GetEquipPosition(string equipPosition, byte equipSlotIndex) => $"{equipPosition}:{equipSlotIndex}";

    public static byte GetEquipSlotIndexFromEquipPosition(string equipPosition) =>
        byte.Parse(equipPosition.AsSpan(equipPosition.LastIndexOf(':') + 1), System.Globalization.CultureInfo.InvariantCulture);

    public static UICharacterItemData CreateEmptyUIData(InventoryType inventoryType) => new(CharacterItem.Empty, 1, inventoryType);

    public virtual void OnDialogHide() => CacheSelectionManager.DeselectSelectedUI();

    public virtual void OnSelect(UICharacterItem ui)
    {
        if (ui.CharacterItem.IsEmptySlot())
        {
            CacheSelectionManager.DeselectSelectedUI();
            return;
        }
        if (!uiDialog.Exists())
            return;
        uiDialog.selectionManager = CacheSelectionManager;
        uiDialog.Setup(ui.Data, Character, ui.IndexOfData);
        uiDialog.Show();
    }

    public virtual void OnDeselect(UICharacterItem ui)
    {
        if (uiDialog.Exists())
            uiDialog.HideWithoutTelling(OnDialogHide);
    }

    public void UpdateOwningCharacterData()
    {
        if (!notForOwningCharacter && GameInstance.PlayingCharacter is { } character)
            UpdateData(character);
    }

    public virtual void UpdateData(ICharacterData? character)
    {
        Character = character;
        var selectedId = CacheSelectionManager.SelectedUI?.CharacterItem.id ?? "";
        foreach (var slot in CacheEquipItemSlots.Values)
            slot.Setup(CreateEmptyUIData(slot.InventoryType), character, -1);
        if (character is null)
            return;
        ShowArmor(character, selectedId);
        for (var set = 0; set < character.SelectableWeaponSets.Count; set++)
            SetEquipWeapons(selectedId, character.SelectableWeaponSets[set], (byte)set);
    }

    public void SetEquipWeapons(string selectedId, EquipWeapons equipWeapons, byte equipWeaponSet)
    {
        SetEquipWeapon(selectedId, equipWeapons.rightHand, false, equipWeaponSet);
        SetEquipWeapon(selectedId, equipWeapons.leftHand, true, equipWeaponSet);
    }

    public void CacheEquipWeaponSlots(UICharacterItem? rightHandSlot, UICharacterItem? leftHandSlot, byte equipWeaponSet)
    {
        CacheEquipWeaponSlot(rightHandSlot, false, equipWeaponSet);
        CacheEquipWeaponSlot(leftHandSlot, true, equipWeaponSet);
    }

    public void CacheEquipWeaponSlot(UICharacterItem? slot, bool isLeftHand, byte equipWeaponSet) => CacheSlot(
        slot, isLeftHand ? InventoryType.EquipWeaponLeft : InventoryType.EquipWeaponRight, isLeftHand ? LeftHand : RightHand, equipWeaponSet);

    protected override void OnEnabled()
    {
        CacheSelectionManager.eventOnSelected.AddOnce(OnSelect);
        CacheSelectionManager.eventOnDeselected.AddOnce(OnDeselect);
        uiDialog?.onHide.AddOnce(OnDialogHide);
        UpdateOwningCharacterData();
        Follow(notForOwningCharacter ? null : GameInstance.PlayingCharacterEntity);
    }

    protected override void OnDisabled()
    {
        CacheSelectionManager.DeselectSelectedUI();
        uiDialog?.onHide.Remove(OnDialogHide);
        Follow(null);
    }

    private Dictionary<string, UICharacterItem> MakeSlots()
    {
        cacheEquipItemSlots = [];
        CacheSelectionManager.Clear();
        foreach (var pair in equipWeaponSlots)
            CacheEquipWeaponSlots(pair.rightHandSlot, pair.leftHandSlot, pair.equipWeaponSetIndex);
        foreach (var pair in otherEquipSlots)
        {
            if (pair.armorType is not null)
                CacheSlot(pair.ui, InventoryType.EquipItems, pair.armorType.EquipPosition, pair.equipSlotIndex);
        }
        return cacheEquipItemSlots;
    }

    private void CacheSlot(UICharacterItem? slot, InventoryType inventoryType, string position, byte index)
    {
        if (!slot.Exists() || !CacheEquipItemSlots.TryAdd(GetEquipPosition(position, index), slot))
            return;
        slot.Setup(CreateEmptyUIData(inventoryType), Character, -1);
        slot.SetupAsEquipSlot(position, index);
        slot.GameObject.GetInChildren<UICharacterItemDragHandler>(includeInactive: true)?.SetupForEquipItems(slot);
        CacheSelectionManager.Add(slot);
    }

    private void ShowArmor(ICharacterData character, string selectedId)
    {
        UICharacterItem? selected = null;
        for (var i = 0; i < character.EquipItems.Count; i++)
        {
            var worn = character.EquipItems[i];
            if (worn.GetArmorItem() is not { } armor
                || !CacheEquipItemSlots.TryGetValue(GetEquipPosition(armor.GetEquipPosition(), worn.equipSlotIndex), out var slot))
                continue;
            slot.Setup(new(worn, InventoryType.EquipItems), character, i);
            if (selectedId.Length > 0 && worn.id == selectedId)
                selected = slot;
        }
        if (selected is null)
        {
            CacheSelectionManager.DeselectSelectedUI();
            return;
        }
        var before = uiDialog?.dontShowComparingEquipments ?? false;
        uiDialog?.dontShowComparingEquipments = true;
        CacheSelectionManager.Select(selected);
        uiDialog?.dontShowComparingEquipments = before;
    }

    private void SetEquipWeapon(string selectedId, CharacterItem weapon, bool isLeftHand, byte set)
    {
        if (weapon.GetEquipmentItem() is null
            || !CacheEquipItemSlots.TryGetValue(GetEquipPosition(isLeftHand ? LeftHand : RightHand, set), out var slot))
            return;
        weapon.equipSlotIndex = set;
        slot.Setup(new(weapon, isLeftHand ? InventoryType.EquipWeaponLeft : InventoryType.EquipWeaponRight), Character, 0);
        if (selectedId.Length > 0 && weapon.id == selectedId)
            slot.OnClickSelect();
    }

    private void Follow(BasePlayerCharacterEntity? character)
    {
        followed?.onRecached -= UpdateOwningCharacterData;
        followed = character;
        followed?.onRecached += UpdateOwningCharacterData;
    }

    public partial class UIEquipWeaponsPair
    {
        public byte equipWeaponSetIndex;
        public UICharacterItem? rightHandSlot;
        public UICharacterItem? leftHandSlot;
    }

    public partial class UIEquipItemPair
    {
        public ArmorType? armorType;
        public byte equipSlotIndex;
        public UICharacterItem? ui;
    }
}
