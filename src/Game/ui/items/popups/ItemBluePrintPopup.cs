using Torvane;

namespace Brevant;

/// <summary>A blueprint: what can be made with it, and of what.</summary>
public partial class ItemBluePrintPopup : BaseDialog
{
    private const string Missing = "#ff0000";
    private const string Enough = "#0cd609";

    public ItemIcon itemReward = null!;
    public ItemRequirementDataIcon itemFuel = null!;
    public ItemIcon itemIconPrefab = null!;
    public Transform containner = null!;
    public UICharacterItem uiCharacterItem = null!;

    private readonly List<ItemIcon> itemIconPooling = [];
    private ShownThing shown;

    public static ItemBluePrintPopup? Instance { get => field.Exists() ? field : null; set; }

    public override void OnAwake()
    {
        Instance = this;
        base.OnAwake();
    }

    internal bool Shows(UICharacterItem entry) => shown.IsAt(entry);

    public void SetItem(CharacterItem characterItem, UICharacterItem ui)
    {
        uiCharacterItem.ShowSameAs(ui);
        shown = new(ui);
        if (characterItem.GetItem() is not CraftItem { itemCraft: { CraftingItem: { } made } craft })
            return;
        itemReward.SetData(new(CharacterItem.Create(made, 1, 0), InventoryType.NonEquipItems), made);
        ShowFuel(craft.RequireFuelAmount);
        SpawnItemRequire(craft.requireItems);
    }

    public void SpawnItemRequire(ItemAmount[] require) =>
        ItemIcons.Fill(itemIconPooling, itemIconPrefab, containner, require.Length, (icon, i) =>
        {
            if (require[i].item is not { } item)
                return;
            var held = GameInstance.PlayingCharacter?.CountItemFromAllStorages(item.DataId) ?? 0;
            icon.SetData(new(CharacterItem.Create(item, 1, held), InventoryType.NonEquipItems), item);
            icon.OverrideTextAmount($"<color={(held < require[i].amount ? Missing : Enough)}>{held}</color>/ {require[i].amount}");
        });

    protected override void OnFrame()
    {
        base.OnFrame();
        if (shown.IsGone)
            Close();
    }

    private void ShowFuel(int needed)
    {
        itemFuel.GameObject.SetActive(needed > 0);
        if (needed > 0)
            itemFuel.ShowFuel(needed);
    }
}
