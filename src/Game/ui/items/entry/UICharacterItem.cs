/*
 * Holds the data of one entry and decides when its parts are drawn. UpdateData redraws the whole
 * entry by calling the Show methods of each concern, then passes the data on to the clones and to
 * the entry for the next level. OnFrame moves the lock and the wait on, and UpdateUI refreshes
 * what changes without new data, such as the expiry. OnDisabled drops the running times and the
 * subscription to the wearer.
 */
namespace Torvane;

/// <summary>
/// One item: a place of the bag, of a chest or of what is worn, a line of a trade, or everything that is known of it. A
/// document wires what it wants to show. Each file holds one concern.
/// </summary>
public partial class UICharacterItem : UIDataForCharacter<UICharacterItemData>
{
    /// <summary>They always show the same.</summary>
    public UICharacterItem[] clones = [];

    public UICharacterItem? uiNextLevelItem;
    public UICharacterItemDragHandler? uiDragging;

    /// <summary>
    /// Default data holds no item, so Empty stands in for it and the properties below need no check
    /// of their own.
    /// </summary>
    public CharacterItem CharacterItem => Data.characterItem ?? CharacterItem.Empty;

    public int Level => Data.targetLevel;

    public InventoryType InventoryType => Data.inventoryType;

    public BaseItem? Item => CharacterItem.GetItem();

    public IUsableItem? UsableItem => CharacterItem.GetUsableItem();

    public IEquipmentItem? EquipmentItem => CharacterItem.GetEquipmentItem();

    public IArmorItem? ArmorItem => CharacterItem.GetArmorItem();

    public IShieldItem? ShieldItem => CharacterItem.GetShieldItem();

    public IDefendEquipmentItem? DefendItem => CharacterItem.GetDefendItem();

    public IWeaponItem? WeaponItem => CharacterItem.GetWeaponItem();

    public IPotionItem? PotionItem => CharacterItem.GetPotionItem();

    public IAmmoItem? AmmoItem => CharacterItem.GetAmmoItem();

    public IBuildingItem? BuildingItem => CharacterItem.GetBuildingItem();

    public IPetItem? PetItem => CharacterItem.GetPetItem();

    public ISocketEnhancerItem? SocketEnhancerItem => CharacterItem.GetSocketEnhancerItem();

    public IMountItem? MountItem => CharacterItem.GetMountItem();

    public ISkillItem? SkillItem => CharacterItem.GetSkillItem();

    public bool IsSetupAsEquipSlot { get; private set; }

    public string EquipPosition { get; private set; } = "";

    /// <summary>Which of several places for the same kind of armour, or which weapon set.</summary>
    public byte EquipSlotIndex { get; private set; }

    /// <summary>
    /// Sets all three together, so the position and index mean something only once
    /// IsSetupAsEquipSlot is true.
    /// </summary>
    public void SetupAsEquipSlot(string equipPosition, byte equipSlotIndex) =>
        (IsSetupAsEquipSlot, EquipPosition, EquipSlotIndex) = (true, equipPosition, equipSlotIndex);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        lockRemainsDuration = 0;
        coolDownRemainsDuration = 0; // it goes on while nobody looks
        // Without this the wearer would go on calling a hidden entry, and would keep it in memory.
        wearer?.onRecached -= ShowComparison;
        wearer = null;
        HideComparison();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        UpdateLockRemainsDuration(Time.Delta);
        UpdateUIUsableItemCoolDownRemainsDuration(UsableItem, Time.Delta);
    }

    protected override void UpdateUI()
    {
        // Takes up any recorded wait, however short, while UpdateData asks for more than a second.
        UpdateCoolDownRemainsDuration(0);
        UpdateExpireTime();
        if (!IsOwningCharacter() || !IsVisible())
            return;
        UpdateDialogStates(false);
        FollowOffer();
        uiDragging?.GameObject.SetActive(Item is not null);
    }

    protected override void UpdateData()
    {
        // Comes first, because a wait left from another item would block the fetch in the next
        // line.
        ForgetOtherCoolDown();
        UpdateCoolDownRemainsDuration(1);
        RaiseKindEvents();
        ShowNames();
        ShowState();
        ShowBonuses();
        ShowOrigins();
        ShowPlan();
        ShowAutoUse();
        ShowUse();
        ShowWork();
        foreach (var clone in clones)
        {
            if (clone.Exists())
                clone.Data = Data;
        }
        if (uiNextLevelItem.Exists())
        {
            // With a MaxLevel of 5, an item shown at level 4 gets a neighbour at 5, and one at 5
            // gets none. An empty slot has no next level either.
            var hasNext = Item is { } item && Level + 1 <= item.MaxLevel;
            if (hasNext)
                uiNextLevelItem.Setup(new(CharacterItem, Level + 1, InventoryType), Character, IndexOfData);
            uiNextLevelItem.SetVisible(hasNext);
        }
        ShowComparison();
        UpdateDialogStates(true);
    }
}
