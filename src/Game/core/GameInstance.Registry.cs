/*
 * Holds the game's definitions and entity templates in static dictionaries, where the first
 * definition of an id wins over later ones. The Add methods lead through AddManyGameData to
 * AddGameData, which drops empty entries, validates newcomers and stores them. Overloads for
 * amounts, drops or levels first pick out the definition that an entry names. PrepareRelatedData
 * then walks the registered definitions so that they can add what they refer to. ClearData empties
 * the registry together with the marks and caches that depend on it, so that it can be filled
 * anew.
 */
namespace Torvane;

// Every definition under its data id, and every entity template under the hash of its address.
public partial class GameInstance
{
    public static readonly Dictionary<int, Attribute> Attributes = [];
    public static readonly Dictionary<int, Currency> Currencies = [];
    public static readonly Dictionary<int, BaseItem> Items = [];
    public static readonly Dictionary<int, Dictionary<int, BaseItem>> ItemsByAmmoType = [];
    public static readonly Dictionary<int, ItemCraftFormula> ItemCraftFormulas = [];
    public static readonly Dictionary<int, Harvestable> Harvestables = [];
    public static readonly Dictionary<int, BaseCharacter> Characters = [];
    /// <summary>
    /// AllGameData does not walk this dictionary but Characters, so a player character is prepared
    /// if it stands there as well.
    /// </summary>
    public static readonly Dictionary<int, PlayerCharacter> PlayerCharacters = [];
    /// <summary>
    /// ClearMapObjects empties this when the player leaves a map, so do not count on an entry
    /// lasting beyond that.
    /// </summary>
    public static readonly Dictionary<int, MonsterCharacter> MonsterCharacters = [];
    public static readonly Dictionary<int, ArmorType> ArmorTypes = [];
    public static readonly Dictionary<int, WeaponType> WeaponTypes = [];
    public static readonly Dictionary<int, AmmoType> AmmoTypes = [];
    public static readonly Dictionary<int, BaseSkill> Skills = [];
    public static readonly Dictionary<int, BaseNpcDialog> NpcDialogs = [];
    public static readonly Dictionary<int, Quest> Quests = [];
    public static readonly Dictionary<int, PlayerIcon> PlayerIcons = [];
    public static readonly Dictionary<int, PlayerFrame> PlayerFrames = [];
    public static readonly Dictionary<int, PlayerTitle> PlayerTitles = [];
    public static readonly Dictionary<int, GuildSkill> GuildSkills = [];
    public static readonly Dictionary<int, GuildIcon> GuildIcons = [];
    public static readonly Dictionary<int, Gacha> Gachas = [];
    public static readonly Dictionary<int, StatusEffect> StatusEffects = [];
    public static readonly Dictionary<int, DamageElement> DamageElements = [];
    public static readonly Dictionary<int, EquipmentSet> EquipmentSets = [];
    public static readonly Dictionary<int, BuildingEntity> BuildingEntities = [];
    /// <summary>
    /// ClearMapObjects looks up monster ids here before it unregisters their prefabs. A kind that
    /// is listed here too keeps its registration.
    /// </summary>
    public static readonly Dictionary<int, BaseCharacterEntity> CharacterEntities = [];
    public static readonly Dictionary<int, BasePlayerCharacterEntity> PlayerCharacterEntities = [];
    /// <summary>
    /// Keyed by EntityId. When a monster arrives, its prefab is registered with the network only if
    /// it was new here, so a kind that is added twice on one map is registered once.
    /// </summary>
    public static readonly Dictionary<int, BaseMonsterCharacterEntity> MonsterCharacterEntities = [];
    public static readonly Dictionary<int, ItemDropEntity> ItemDropEntities = [];
    public static readonly Dictionary<int, HarvestableEntity> HarvestableEntities = [];
    public static readonly Dictionary<int, VehicleEntity> VehicleEntities = [];
    public static readonly Dictionary<int, WarpPortalEntity> WarpPortalEntities = [];
    public static readonly Dictionary<int, NpcEntity> NpcEntities = [];
    public static readonly Dictionary<string, List<WarpPortal>> MapWarpPortals = [];
    /// <summary>
    /// Keyed by the Id of the map. SettleNpcs removes entries that share a position with a new one
    /// before it adds, so position is what identifies an NPC within a map.
    /// </summary>
    public static readonly Dictionary<string, List<Npc>> MapNpcs = [];
    public static readonly Dictionary<string, BaseMapInfo> MapInfos = [];
    public static readonly Dictionary<int, Faction> Factions = [];
    /// <summary>
    /// A set, so a descriptor that several owners name stands here once.
    /// </summary>
    public static readonly HashSet<IPoolDescriptor> PoolingObjectPrefabs = [];

    // Currencies that code asks for by name.
    public static Currency? KiCurrency { get; set; }
    /// <summary>
    /// CacheCurrencies fills these by id, and the id is not always the property's name:
    /// "HerbalismPoint" sets HerbalismPointCurrency, while "GuildCoin" sets GuildCoin. They are
    /// null until a currency with that id has come by.
    /// </summary>
    public static Currency? HerbalismPointCurrency { get; set; }
    public static Currency? CookingPointCurrency { get; set; }
    public static Currency? CraftingPointCurrency { get; set; }
    public static Currency? GatheringPointCurrency { get; set; }
    public static Currency? HuntingPointCurrency { get; set; }
    public static Currency? GuildCoin { get; set; }

    /// <summary>
    /// A new dictionary in the registry needs its line here, or its old entries would win over
    /// those loaded next, since the first of an id stays. The named currencies above keep their
    /// value, and InitializePurchasing empties the dictionaries of the cash shop itself.
    /// </summary>
    public static void ClearData()
    {
        Attributes.Clear();
        Currencies.Clear();
        Items.Clear();
        ItemsByAmmoType.Clear();
        // The definitions outlive the registry, and another database may offer them elsewhere.
        foreach (var formula in ItemCraftFormulas.Values)
            formula.SourceIds.Clear();
        // This has to come after the loop, which reaches the formulas through this dictionary.
        ItemCraftFormulas.Clear();
        Harvestables.Clear();
        Characters.Clear();
        PlayerCharacters.Clear();
        MonsterCharacters.Clear();
        ArmorTypes.Clear();
        WeaponTypes.Clear();
        AmmoTypes.Clear();
        Skills.Clear();
        NpcDialogs.Clear();
        Quests.Clear();
        PlayerIcons.Clear();
        PlayerFrames.Clear();
        PlayerTitles.Clear();
        GuildSkills.Clear();
        GuildIcons.Clear();
        Gachas.Clear();
        StatusEffects.Clear();
        DamageElements.Clear();
        EquipmentSets.Clear();
        BuildingEntities.Clear();
        CharacterEntities.Clear();
        PlayerCharacterEntities.Clear();
        MonsterCharacterEntities.Clear();
        ItemDropEntities.Clear();
        HarvestableEntities.Clear();
        VehicleEntities.Clear();
        WarpPortalEntities.Clear();
        NpcEntities.Clear();
        MapWarpPortals.Clear();
        MapNpcs.Clear();
        MapInfos.Clear();
        Factions.Clear();
        PoolingObjectPrefabs.Clear();
        OtherNetworkObjectPrefabs.Clear();
        // Without this, a definition that is registered again after the reset would count as
        // prepared, and what it refers to would stay out of the registry.
        prepared.Clear();
        (foodpoisoning, bleeding, poison, guildBadge) = (default, default, default, null);
        GameEntityModel.GeneratingId = 0;
        // They are kept by the ids that are given anew now.
        CacheAnimationsManager.CacheAnims.Clear();
        AnimationPlayableBehaviour.ClearCaches();
    }

    /// <summary>The first entry of an id stays. False only if there is nothing to add.</summary>
    public static bool AddGameData<T>(Dictionary<int, T> dict, T? data) where T : class, IGameData
    {
        // Empty entries are turned away before DataId is read, which is why the lists may have
        // gaps.
        if (!data.Exists())
            return false;
        // If two definitions have id 7, the first is stored, and the second is neither validated
        // nor stored nor reported.
        if (!dict.ContainsKey(data.DataId))
        {
            // Validation comes first, so a definition whose Validate throws does not get into the
            // registry.
            data.Validate();
            dict.Add(data.DataId, data);
        }
        // A duplicate gives true as well, so the result does not tell whether this very object was
        // stored.
        return true;
    }

    /// <summary>
    /// A null list counts as empty. The order of the list matters, because among equal ids the
    /// earlier entry is the one that stays.
    /// </summary>
    public static void AddManyGameData<T>(Dictionary<int, T> dict, IEnumerable<T?>? list) where T : class, IGameData
    {
        foreach (var data in list ?? [])
            AddGameData(dict, data);
    }

    public static void AddAttributes(IEnumerable<Attribute?>? attributes) => AddManyGameData(Attributes, attributes);

    /// <summary>
    /// Only the definition is of interest here, not the amount. A null argument passes through the
    /// conditional call as null and ends as an empty list in AddManyGameData; an entry without an
    /// attribute is dropped by AddGameData.
    /// </summary>
    public static void AddAttributes(IEnumerable<AttributeAmount>? amounts) => AddAttributes(amounts?.Select(entry => entry.attribute));

    public static void AddAttributes(IEnumerable<AttributeRandomAmount>? amounts) => AddAttributes(amounts?.Select(entry => entry.attribute));

    public static void AddAttributes(IEnumerable<AttributeIncremental>? amounts) => AddAttributes(amounts?.Select(entry => entry.attribute));

    public static void AddCurrencies(IEnumerable<Currency?> currencies)
    {
        // The currencies are walked twice, so a lazy sequence is run once and kept. Unlike most
        // Add methods, this one throws on null, because ToList does.
        var list = currencies.ToList();
        // The two steps settle duplicates differently. If two currencies share the id "GuildCoin"
        // and the same DataId, GuildCoin points to the second, while the dictionary holds the
        // first.
        CacheCurrencies(list);
        AddManyGameData(Currencies, list);
    }

    /// <summary>
    /// This way goes around CacheCurrencies, so a currency that is known only from a price is
    /// registered but does not set one of the named properties.
    /// </summary>
    public static void AddCurrencies(IEnumerable<CurrencyAmount>? amounts) => AddManyGameData(Currencies, amounts?.Select(entry => entry.currency));

    /// <summary>Of several with a known name the last one counts.</summary>
    public static void CacheCurrencies(List<Currency?> currencies)
    {
        foreach (var currency in currencies)
        {
            // An empty entry becomes null, which matches no case and is passed over. Ids are
            // compared exactly, including upper and lower case.
            switch (currency.Exists() ? currency.Id : null)
            {
                case "KiCurrency": KiCurrency = currency; break;
                case "HerbalismPoint": HerbalismPointCurrency = currency; break;
                case "CookingPoint": CookingPointCurrency = currency; break;
                case "CraftingPoint": CraftingPointCurrency = currency; break;
                case "GatheringPoint": GatheringPointCurrency = currency; break;
                case "HuntingPoint": HuntingPointCurrency = currency; break;
                case "GuildCoin": GuildCoin = currency; break;
            }
        }
    }

    public static void AddItems(IEnumerable<BaseItem?>? items) => AddManyGameData(Items, items);

    public static void AddItems(IEnumerable<ItemAmount>? amounts) => AddItems(amounts?.Select(entry => entry.item));

    public static void AddItems(IEnumerable<ItemDrop>? drops) => AddItems(drops?.Select(entry => entry.item));

    public static void AddItems(IEnumerable<ItemDropForHarvestable>? drops) => AddItems(drops?.Select(entry => entry.item));

    /// <summary>
    /// The weight is left behind, as are the amounts and chances in the overloads above; the
    /// registry only needs to know that the item exists.
    /// </summary>
    public static void AddItems(IEnumerable<ItemRandomByWeight>? drops) => AddItems(drops?.Select(entry => entry.item));

    /// <summary>Each formula remembers all sources that offer it.</summary>
    public static void AddItemCraftFormulas(int sourceId, IEnumerable<ItemCraftFormula> formulas)
    {
        // Kept as a list because it is walked twice, once for the sources and once for the
        // registry. Null is not allowed here, and neither are empty entries, since the loop uses
        // each formula without a check.
        var list = formulas.ToList();
        // This happens before the registry looks for duplicates, so a formula that is already
        // registered still learns of a further source. Offered by sources 3 and 5, the same
        // formula ends up with both ids.
        foreach (var formula in list)
            formula.SourceIds.Add(sourceId);
        AddManyGameData(ItemCraftFormulas, list);
    }

    public static void AddHarvestables(IEnumerable<Harvestable?>? harvestables) => AddManyGameData(Harvestables, harvestables);

    public static void AddArmorTypes(IEnumerable<ArmorType?>? armorTypes) => AddManyGameData(ArmorTypes, armorTypes);

    public static void AddWeaponTypes(IEnumerable<WeaponType?>? weaponTypes) => AddManyGameData(WeaponTypes, weaponTypes);

    public static void AddAmmoTypes(IEnumerable<AmmoType?>? ammoTypes) => AddManyGameData(AmmoTypes, ammoTypes);

    public static void AddNpcDialogs(IEnumerable<BaseNpcDialog?>? npcDialogs) => AddManyGameData(NpcDialogs, npcDialogs);

    public static void AddQuests(IEnumerable<Quest?>? quests) => AddManyGameData(Quests, quests);

    public static void AddPlayerIcons(IEnumerable<PlayerIcon?>? playerIcons) => AddManyGameData(PlayerIcons, playerIcons);

    public static void AddPlayerFrames(IEnumerable<PlayerFrame?>? playerFrames) => AddManyGameData(PlayerFrames, playerFrames);

    public static void AddPlayerTitles(IEnumerable<PlayerTitle?>? playerTitles) => AddManyGameData(PlayerTitles, playerTitles);

    public static void AddGuildSkills(IEnumerable<GuildSkill?>? guildSkills) => AddManyGameData(GuildSkills, guildSkills);

    public static void AddGuildIcons(IEnumerable<GuildIcon?>? guildIcons) => AddManyGameData(GuildIcons, guildIcons);

    public static void AddGachas(IEnumerable<Gacha?>? gachas) => AddManyGameData(Gachas, gachas);

    public static void AddFactions(IEnumerable<Faction?>? factions) => AddManyGameData(Factions, factions);

    public static void AddEquipmentSets(IEnumerable<EquipmentSet?>? equipmentSets) => AddManyGameData(EquipmentSets, equipmentSets);

    public static void AddSkills(IEnumerable<BaseSkill?>? skills) => AddManyGameData(Skills, skills);

    /// <summary>
    /// Levels are dropped: a skill named at level 1 and again at level 5 is one entry in Skills.
    /// </summary>
    public static void AddSkills(IEnumerable<SkillLevel>? levels) => AddSkills(levels?.Select(entry => entry.skill));

    public static void AddSkills(IEnumerable<SkillIncremental>? levels) => AddSkills(levels?.Select(entry => entry.skill));

    public static void AddSkills(IEnumerable<SkillRandomLevel>? levels) => AddSkills(levels?.Select(entry => entry.skill));

    public static void AddStatusEffects(IEnumerable<StatusEffect?>? statusEffects) => AddManyGameData(StatusEffects, statusEffects);

    public static void AddStatusEffects(IEnumerable<StatusEffectApplying>? effects) => AddStatusEffects(effects?.Select(entry => entry.statusEffect));

    public static void AddDamageElements(IEnumerable<DamageElement?>? elements) => AddManyGameData(DamageElements, elements);

    /// <summary>
    /// The overloads from here on differ only in the entry type they unpack. The compiler chooses
    /// by the static type of the argument, so a bare null would be ambiguous and needs a cast. A
    /// new kind of entry that names an element needs its own overload of this form.
    /// </summary>
    public static void AddDamageElements(IEnumerable<ArmorAmount>? amounts) => AddDamageElements(amounts?.Select(entry => entry.damageElement));

    public static void AddDamageElements(IEnumerable<ArmorRandomAmount>? amounts) => AddDamageElements(amounts?.Select(entry => entry.damageElement));

    public static void AddDamageElements(IEnumerable<ArmorIncremental>? amounts) => AddDamageElements(amounts?.Select(entry => entry.damageElement));

    public static void AddDamageElements(IEnumerable<DamageAmount>? amounts) => AddDamageElements(amounts?.Select(entry => entry.damageElement));

    public static void AddDamageElements(IEnumerable<DamageRandomAmount>? amounts) => AddDamageElements(amounts?.Select(entry => entry.damageElement));

    public static void AddDamageElements(IEnumerable<DamageIncremental>? amounts) => AddDamageElements(amounts?.Select(entry => entry.damageElement));

    public static void AddDamageElements(IEnumerable<ResistanceAmount>? amounts) => AddDamageElements(amounts?.Select(entry => entry.damageElement));

    public static void AddDamageElements(IEnumerable<ResistanceRandomAmount>? amounts) => AddDamageElements(amounts?.Select(entry => entry.damageElement));

    public static void AddDamageElements(IEnumerable<ResistanceIncremental>? amounts) => AddDamageElements(amounts?.Select(entry => entry.damageElement));
}
