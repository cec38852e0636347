namespace Torvane;

public abstract partial class BaseItem : BaseGameData, IItem
{
    public bool restrictTrade;
    public bool restrictDrop;
    public int sellPrice;
    public float weight;
    public int maxStack = 1;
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

    protected static string TitleOf(UIItemTypeKeys key) => LanguageManager.GetText(key.ToString());
}
