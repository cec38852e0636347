/*
 * Holds the settings of a game instance: managers, databases, templates, effects, tags, layers,
 * durations, limits and inventory rules. The initial values apply where authored data says nothing
 * else. Most properties at the end only hand out the field of the same name, but some do more:
 * ExpTree replaces a missing table, ItemRepairManager is built on first use, and the inventory and
 * weapon properties derive their answer from other fields. Code that reads settings should prefer
 * those properties to the raw fields.
 */
using System.Diagnostics.CodeAnalysis;
using Engine.Pictures;

namespace Torvane;

// What the authored game instance says. The values here are those of a fresh one.
public partial class GameInstance
{
    // Managers. Those that start as null are made when the instance is created.
    [AllowNull] public BaseMessageManager messageManager;
    public BaseGameplayRule gameplayRule = null!;
    /// <summary>
    /// AllowNull lets authored data leave this empty although the type says it is not null. Readers
    /// may rely on a value only once the instance has been created.
    /// </summary>
    [AllowNull] public BaseDayNightTimeUpdater dayNightTimeUpdater;
    [AllowNull] public BaseGMCommands gmCommands;
    [AllowNull] public BaseEquipmentModelBonesSetupManager equipmentModelBonesSetupManager;
    [AllowNull] public NetworkSetting networkSetting;
    public SocialSystemSetting socialSystemSetting = null!;
    public BaseGameDatabase? gameDatabase;
    public NpcDatabase? npcDatabase;
    public WarpPortalDatabase? warpPortalDatabase;
    public QuestDataBase? questDataBase;
    public NewCharacterSetting? newCharacterSetting;
    public CashShopDatabase? cashShopDatabase;
    public HomeSystemExchangeRate? homeSystemExchangeRate;
    public DailyRewardCalendar? dailyRewardCalendar;
    /// <summary>
    /// Declared as any item, since the field does not demand a weapon. DefaultWeaponItem gives the
    /// checked view of it.
    /// </summary>
    public BaseItem? defaultWeaponItem;
    public DamageElement defaultDamageElement = null!;
    public DimensionType dimensionType = DimensionType.Dimension3D;

    // Templates
    public ItemDropEntity? itemDropEntityPrefab;
    public ExpDropEntity? expDropEntityPrefab;
    public GoldDropEntity? goldDropEntityPrefab;
    public CurrencyDropEntity? currencyDropEntityPrefab;
    public WarpPortalEntity? warpPortalEntityPrefab;
    public ItemsContainerEntity? playerCorpsePrefab;
    public ItemsContainerEntity? monsterCorpsePrefab;
    public BasePlayerCharacterController? defaultControllerPrefab;
    public ServerCharacter? serverCharacterPrefab;
    public NpcQuestIndicator? npcQuestIndicator;
    public GameObject[] owningCharacterObjects = [];
    public GameObject[] owningCharacterMiniMapObjects = [];
    public GameObject[] nonOwningCharacterObjects = [];
    public GameObject[] nonOwningCharacterMiniMapObjects = [];
    public GameObject[] monsterCharacterObjects = [];
    public GameObject[] monsterCharacterMiniMapObjects = [];
    public GameObject[] npcObjects = [];
    public GameObject[] npcMiniMapObjects = [];

    // Effects
    public GameEffect? respawnEffect;
    public GameEffect? levelUpEffect;
    public GameEffect[] stunEffects = [];
    public GameEffect[] muteEffects = [];
    public GameEffect[] freezeEffects = [];
    public GameEffect[] defaultDamageHitEffects = [];

    // Tables
    [Authored] private int[]? expTree = [];

    /// <summary>In the order in which an item steps from one refine table to the next.</summary>
    public ItemRefine[] Refines = [];

    public FairyPixie[] levelFairy = [];
    public FairyPixie[] fameFairy = [];
    public string[] filterWords = [];
    public ItemRepair[] itemRepairs = [];
    /// <summary>
    /// Empty until the ItemRepairManager property is first read; go through that property, not this
    /// field.
    /// </summary>
    private ItemRepairManager? itemRepairManager;
    public Sprite[] rarityIcons = [];
    public BaseCraftFormula[] t1CraftFormulas = [];
    public int startGold;
    public ItemAmount[] startItems = [];

    // Tags and layers
    public string playerTag = "PlayerTag";
    public string monsterTag = "MonsterTag";
    public string npcTag = "NpcTag";
    public string vehicleTag = "VehicleTag";
    public string itemDropTag = "ItemDropTag";
    public string buildingTag = "BuildingTag";
    public string harvestableTag = "HarvestableTag";
    public int playerLayer = 17;
    /// <summary>
    /// Starts with the same value as playerLayer, so a check of the layer cannot tell the two apart
    /// unless authored data gives them different numbers.
    /// </summary>
    public int playingLayer = 17;
    public int monsterLayer = 18;
    public int npcLayer = 19;
    public int vehicleLayer = 20;
    public int itemDropLayer = 9;
    public int buildingLayer = 13;
    public int harvestableLayer = 14;
    public int[] attackObstacleLayers = [0];
    public int[] ignoreRaycastLayers = [11];

    // Durations in seconds, distances in metres
    public float itemAppearDuration = 60;
    public float itemLootLockDuration = 5;
    public bool canPickupItemsWhichDropsByPlayersImmediately;
    public float dealingRequestDuration = 5;
    public bool disableDealing;
    /// <summary>
    /// This is a count, unlike the durations and distances around it.
    /// </summary>
    public int vendingItemsLimit = 16;
    public bool disableVending;
    public float duelingRequestDuration = 5;
    public float guildWarRequestDuration = 5;
    public float duelingCountDownDuration = 3;
    public float duelingDuration = 180;
    public bool disableDueling;
    public float pickUpItemDistance = 1;
    public float dropDistance = 1;
    public float conversationDistance = 1;
    public float localChatDistance = 10;
    public float combatTextDistance = 20;
    /// <summary>
    /// This and the next distance start at 0, for no value is assigned. Whoever reads them has to
    /// decide what 0 means.
    /// </summary>
    public float partyShareExpDistance;
    public float partyShareItemDistance;
    /// <summary>
    /// As a byte this cannot exceed 255, and the same goes for maxCharacterSaves below.
    /// </summary>
    public byte maxEquipWeaponSet = 2;
    public CurrentPositionSaveMode currentPositionSaveMode = CurrentPositionSaveMode.UseCurrentPosition;
    public PlayerDropItemMode playerDropItemMode = PlayerDropItemMode.DropOnGround;
    public DeadDropItemMode playerDeadDropItemMode = DeadDropItemMode.DropOnGround;
    public float playerCorpseAppearDuration = 60;
    public DeadDropItemMode monsterDeadDropItemMode = DeadDropItemMode.DropOnGround;
    public RewardingMode monsterExpRewardingMode = RewardingMode.Immediately;
    public RewardingMode monsterGoldRewardingMode = RewardingMode.Immediately;
    public RewardingMode monsterCurrencyRewardingMode = RewardingMode.Immediately;
    public float monsterCorpseAppearDuration = 60;
    public float returnMoveSpeedDelayAfterAction = 0.1f;
    public float mountDelay = 1;
    public float useItemDelay = 0.25f;
    public bool clearSkillCooldownOnDead = true;
    /// <summary>
    /// A fresh instance lets through armor, weapons and shields; the other members of the filter
    /// keep the defaults of their type.
    /// </summary>
    public ItemTypeFilter dismantleFilter = new() { includeArmor = true, includeWeapon = true, includeShield = true };
    /// <summary>Whether the server refines, reforges, repairs, dismantles, buys and sets sockets.</summary>
    public bool offersItemServices;
    /// <summary>
    /// These three are separate from offersItemServices above, and all four start as false, so a
    /// fresh instance permits none of it until authored data says so.
    /// </summary>
    public bool canRefineItemByPlayer;
    public bool canDismantleItemByPlayer;
    public bool canRepairItemByPlayer;

    // Inventory
    public InventorySystem inventorySystem = InventorySystem.Simple;
    /// <summary>
    /// Worded as a negative, so the default false means that weight is limited.
    /// IsLimitInventoryWeight turns it round for readers.
    /// </summary>
    public bool noInventoryWeightLimit;
    public bool doNotFillEmptySlots;
    public int baseSlotLimit;
    public Storage playerStorage;
    public Storage guildStorage;
    public EnhancerRemoval enhancerRemoval;
    public EnhancerRemoval enhancerDestroyer;

    // Summons
    public float minSummonDistance = 2;
    public float maxSummonDistance = 3;
    public float minFollowSummonerDistance = 5;
    public float maxFollowSummonerDistance = 10;
    public float petDeadLockDuration = 60;
    public float petUnSummonLockDuration = 30;

    // The rest
    public float joinInstanceMapDistance = 20;
    public bool updateAnimationAtServer = true;
    public int minCharacterNameLength = 2;
    public int maxCharacterNameLength = 16;
    public byte maxCharacterSaves = 5;
    public int serverTargetFrameRate = 30;

    /// <summary>The experience that each level takes.</summary>
    public int[] ExpTree
    {
        // A null table becomes one with the single entry 0, and that array is kept, so later reads
        // return the same one. The fallback is for null only: a fresh instance starts with an
        // empty array and returns it as it is, so a length of 0 is possible.
        get => expTree ??= [0];
        // Null is ignored rather than stored. After [100, 200] has been set, setting null leaves
        // [100, 200] in place.
        set => expTree = value ?? expTree;
    }

    public GameEffect? RespawnEffect => respawnEffect;

    /// <summary>
    /// Returns the array itself and not a copy, like the other array properties here. Whoever
    /// changes an element changes the setting for all readers.
    /// </summary>
    public string[] FilterWords => filterWords;

    public QuestDataBase? QuestDataBase => questDataBase;

    public DimensionType DimensionType => dimensionType;

    public BaseMessageManager MessageManager => messageManager;

    public BaseGameplayRule GameplayRule => gameplayRule;

    public BaseDayNightTimeUpdater DayNightTimeUpdater => dayNightTimeUpdater;

    public BaseGMCommands GMCommands => gmCommands;

    public BaseEquipmentModelBonesSetupManager EquipmentModelBonesSetupManager => equipmentModelBonesSetupManager;

    public NetworkSetting NetworkSetting => networkSetting;

    public BaseGameDatabase? GameDatabase => gameDatabase;

    public SocialSystemSetting SocialSystemSetting => socialSystemSetting;

    public GameEffect? LevelUpEffect => levelUpEffect;

    public GameEffect[] StunEffects => stunEffects;

    public GameEffect[] MuteEffects => muteEffects;

    public GameEffect[] FreezeEffects => freezeEffects;

    public DamageElement DefaultDamageElement => defaultDamageElement;

    public GameEffect[] DefaultDamageHitEffects => defaultDamageHitEffects;

    public HomeSystemExchangeRate? HomeSystemExchangeRate => homeSystemExchangeRate;

    public Sprite[] RarityIcons => rarityIcons;

    public ItemRepairManager ItemRepairManager
    {
        get
        {
            // Built on first read, so itemRepairs must be in its final state by then. Assigning
            // another array later does not lead to a new Init.
            if (itemRepairManager is null)
            {
                itemRepairManager = new();
                itemRepairManager.Init(itemRepairs);
            }
            return itemRepairManager;
        }
    }

    public BaseCraftFormula[] T1CraftFormulas => t1CraftFormulas;

    /// <summary>
    /// Only LimitSlots counts as limited. With the default, Simple, this is false, and
    /// baseSlotLimit should be read with that in mind.
    /// </summary>
    public bool IsLimitInventorySlot => inventorySystem == InventorySystem.LimitSlots;

    /// <summary>
    /// True for a fresh instance, since noInventoryWeightLimit starts as false. Weight and slots
    /// are judged independently, so both limits can hold at once.
    /// </summary>
    public bool IsLimitInventoryWeight => !noInventoryWeightLimit;

    public bool HasNewCharacterSetting => newCharacterSetting.Exists();

    /// <summary>
    /// Null if no item is set, and also if the item is not a weapon; the cast does not throw.
    /// Callers have to expect null in both cases.
    /// </summary>
    public IWeaponItem? DefaultWeaponItem => defaultWeaponItem as IWeaponItem;
}
