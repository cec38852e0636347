using Engine.Widgets;

namespace Torvane;

/// <summary>
/// Works on one of the player's things. It looks at a place and shows what lies there. Once the work has been asked for, it
/// follows that very thing: when it is gone, the place is given up.
/// </summary>
public abstract partial class UIBaseOwningCharacterItem : UISelectionEntry<UIOwningCharacterItemData>
{
    public UICharacterItem? uiCharacterItem;
    public GameObject[] hasItemObjects = [];
    public GameObject[] noItemObjects = [];

    /// <summary>Begins the work. It only stands out if there is all that this takes.</summary>
    public Button? workButton;

    /// <summary>Tells everything about the thing, for those who can't point at it.</summary>
    public UIAdvanceItem? uiAdvanceItem;

    private static readonly LiveList<UIBaseOwningCharacterItem> open = [];

    private BasePlayerCharacterEntity? followed;
    private string? activeItemId;

    public InventoryType InventoryType => Data.inventoryType;

    public int IndexOfData => Data.indexOfData;

    public CharacterItem? CharacterItem
    {
        get
        {
            if (GameInstance.PlayingCharacter is not { } player)
                return null;
            return InventoryType switch
            {
                InventoryType.NonEquipItems => At(player.NonEquipItems),
                InventoryType.EquipItems => At(player.EquipItems),
                InventoryType.EquipWeaponRight => player.EquipWeapons.rightHand,
                InventoryType.EquipWeaponLeft => player.EquipWeapons.leftHand,
                _ => null,
            };
        }
    }

    public int Level => CharacterItem?.level ?? 1;

    public int Amount => CharacterItem?.amount ?? 0;

    public IEquipmentItem? EquipmentItem => CharacterItem?.GetEquipmentItem();

    protected bool IsEmpty => CharacterItem is not { } item || item.IsEmptySlot();

    /// <summary>Whether it lies on a bench that is open.</summary>
    public static bool IsWorkedOn(CharacterItem item)
    {
        foreach (var bench in open)
        {
            if (bench.Holds(item))
                return true;
        }
        return false;
    }

    /// <summary>Whether every open bench could ever work on it.</summary>
    public static bool SuitsOpen(CharacterItem item, BaseItem thing)
    {
        foreach (var bench in open)
        {
            if (!bench.Suits(item, thing))
                return false;
        }
        return true;
    }

    public override void Show()
    {
        base.Show();
        activeItemId = null;
        OnUpdateCharacterItems();
    }

    public override void Hide()
    {
        base.Hide();
        UnsetData();
    }

    /// <summary>For a button.</summary>
    public void OnClickLook()
    {
        if (uiAdvanceItem?.IsVisible() == true)
            uiAdvanceItem.Hide();
        else if (!IsEmpty)
            uiAdvanceItem?.Show(InventoryType, IndexOfData);
    }

    /// <summary>Opens for what lies at a place.</summary>
    public void Show(InventoryType inventoryType, int indexOfData)
    {
        Show();
        Data = new(inventoryType, indexOfData);
    }

    public void UnsetData() => Data = UIOwningCharacterItemData.None;

    /// <summary>Something about the player has changed.</summary>
    public void OnUpdateCharacterItems()
    {
        if (!IsVisible())
            return;
        if (activeItemId is not null && (IsEmpty || CharacterItem!.id != activeItemId))
        {
            activeItemId = null;
            UnsetData();
            return;
        }
        ShowItem();
        ShowWork();
        workButton?.Refuse(IsEmpty ? UITextKeys.NONE : Obstacle);
    }

    /// <summary>What the work takes, and what comes of it.</summary>
    protected abstract void ShowWork();

    protected virtual bool Holds(CharacterItem item) => ReferenceEquals(CharacterItem, item);

    /// <summary>Why it can't be done to what lies there.</summary>
    protected virtual UITextKeys Obstacle => UITextKeys.NONE;

    /// <summary>Whatever is still missing for it.</summary>
    protected virtual bool Suits(CharacterItem item, BaseItem thing) => true;

    /// <summary>False if there is nothing to work on.</summary>
    protected bool Begin()
    {
        if (IsEmpty)
            return false;
        activeItemId = CharacterItem!.id;
        return true;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        UnsetData();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        open.Add(this);
        followed = GameInstance.PlayingCharacterEntity;
        followed?.onRecached += OnUpdateCharacterItems;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        open.Remove(this);
        followed?.onRecached -= OnUpdateCharacterItems;
        followed = null;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        var isEmpty = IsEmpty;
        hasItemObjects.SetActive(!isEmpty, otherwise: noItemObjects);
    }

    protected override void UpdateData()
    {
        uiAdvanceItem?.Hide();
        OnUpdateCharacterItems();
    }

    private CharacterItem? At(IList<CharacterItem> items) => (uint)IndexOfData < (uint)items.Count ? items[IndexOfData] : null;

    private void ShowItem()
    {
        if (uiCharacterItem is null)
            return;
        if (IsEmpty)
        {
            uiCharacterItem.Hide();
            return;
        }
        uiCharacterItem.Setup(new(CharacterItem!, InventoryType), GameInstance.PlayingCharacter, IndexOfData);
        uiCharacterItem.Show();
    }
}
