/*
 * Holds the data that items have in common and offers it through properties, many of them virtual
 * so that a kind of item can answer differently. The other parts of the class build on these
 * fields: itemRefine drives refining and repairing, reforgedItem and reforgeRequirement drive
 * reforging, and cashShopItemGeneratingList feeds the shop. Validate corrects the stack size, and
 * PrepareRelatesData registers what the item refers to with GameInstance.
 */
namespace Torvane;

public abstract partial class BaseItem : BaseGameData, IItem
{
    /// <summary>
    /// CanTrade and CanDrop read only this flag and the next; restrictDealing, restrictDropping,
    /// restrictSelling and restrictStorage are separate and don't affect them.
    /// </summary>
    public bool restrictTrade;
    public bool restrictDrop;
    public int sellPrice;
    public float weight;
    public int maxStack = 1;
    /// <summary>
    /// Without a table the item can be neither refined, repaired nor reforged. A table with no
    /// levels still allows repairs.
    /// </summary>
    public ItemRefine? itemRefine;

    /// <summary>Seconds for which a new piece of equipment can't be moved.</summary>
    public float lockDuration;

    /// <summary>Hours; 0 is for ever.</summary>
    public int expireDuration;

    public bool isRawMaterial;
    public bool canUseWhenDead;
    public GameObject? dropModel;
    public int dismantleReturnGold;
    public ItemAmount[] dismantleReturnItems = [];
    public CurrencyAmount[] dismantleReturnCurrencies = [];
    public bool restrictDealing;
    public bool restrictDropping;
    public bool restrictSelling;
    public bool restrictStorage;
    public bool log;
    /// <summary>
    /// Reforging needs this, reforgeRequirement and itemRefine together; if one is missing, it is
    /// refused.
    /// </summary>
    public BaseEquipmentItem? reforgedItem;
    public ItemReforge? reforgeRequirement;
    public CashShopItemGeneratingData[] cashShopItemGeneratingList = [];
    public List<string> listCanCraftItemId = [];

    /// <summary>Of texts about items above the lowest rarity.</summary>
    public string[] RarityColor = ["07A20F", "7588EA", "AA00FF", "CC7412", "D93030"];

    public abstract string TypeTitle { get; }

    public abstract ItemType ItemType { get; }

    public virtual GameObject? DropModel { get => dropModel; set => dropModel = value; }

    public virtual int SellPrice => sellPrice;

    public virtual float Weight => weight;

    public virtual int MaxStack => maxStack;

    /// <summary>
    /// The checks for refining, repairing and reforging read the field of the item itself, so
    /// overriding this property doesn't change them.
    /// </summary>
    public virtual ItemRefine? ItemRefine => itemRefine;

    public virtual float LockDuration => lockDuration;

    public virtual int DismantleReturnGold => dismantleReturnGold;

    public virtual ItemAmount[] DismantleReturnItems => dismantleReturnItems;

    public virtual CurrencyAmount[] DismantleReturnCurrencies => dismantleReturnCurrencies;

    public virtual bool CanUseWhenDead => canUseWhenDead;

    public int ExpireDuration => expireDuration;

    public bool IsRawMaterial => isRawMaterial;

    public bool RestrictDealing => restrictDealing;

    public bool RestrictDropping => restrictDropping;

    public bool RestrictSelling => restrictSelling;

    public bool RestrictStorage => restrictStorage;

    public bool IsLog => log;

    public BaseEquipmentItem? ReforgedItem => reforgedItem;

    public ItemReforge? ReforgedRequirement => reforgeRequirement;

    public List<string> ListCanCraftitem => listCanCraftItemId;

    public bool CanTrade() => !restrictTrade;

    public bool CanDrop() => !restrictDrop;

    public void SetItemRefine(ItemRefine? newItemRefine) => itemRefine = newItemRefine;

    /// <summary>
    /// Takes the number as it is; for types that don't stack, Validate sets it back to 1 when it
    /// runs.
    /// </summary>
    public void SetMaxStack(int newMaxStack) => maxStack = newMaxStack;

    public void SetWeight(float newWeight) => weight = newWeight;

    public void SetDropModel(GameObject? newDropModel) => dropModel = newDropModel;

    public void SetSellPrice(int newSellPrice) => sellPrice = newSellPrice;

    /// <summary>What is worn, ridden or summoned doesn't stack.</summary>
    public override bool Validate()
    {
        // The result tells whether something was changed: armor with a maxStack of 20 is set to 1
        // and gives true, and a second call gives false.
        if (maxStack == 1 || ItemType is not (ItemType.Armor or ItemType.Weapon or ItemType.Shield or ItemType.Pet or ItemType.Mount))
            return false;
        maxStack = 1;
        return true;
    }

    /// <summary>
    /// Passes on what this item refers to, so that the successor and what dismantling returns are
    /// registered with GameInstance too. The refine table prepares its own references.
    /// </summary>
    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        if (itemRefine.Exists())
            itemRefine.PrepareRelatesData();
        if (reforgedItem.Exists())
            GameInstance.AddItems([reforgedItem]);
        GameInstance.AddItems(dismantleReturnItems);
        GameInstance.AddCurrencies(dismantleReturnCurrencies);
    }

    /// <summary>
    /// The name of the key is what the text is looked up by, so renaming a key also changes which
    /// text is found.
    /// </summary>
    protected static string TitleOf(UIItemTypeKeys key) => LanguageManager.GetText(key.ToString());
}
