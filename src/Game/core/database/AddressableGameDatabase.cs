/*
 * Registers a game's data with GameInstance, mostly from arrays filled in on the asset.
 * LoadDataImplement, called by LoadData in the base class, first starts the loads by label, whose
 * callbacks register their results on completion. It then registers the arrays, runs the extension
 * methods and waits a frame. The loads by label aren't awaited, so LoadData may go on to
 * LoadedGameData before they complete.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Lists nearly everything by hand. What comes by label is registered whenever it is there.</summary>
public partial class AddressableGameDatabase : BaseGameDatabase
{
    public string playerCharacterEntitiesLabel = "";
    public string monsterCharacterEntitiesLabel = "";
    public VehicleEntity[] vehicleEntities = [];
    public NetworkIdentity[] otherNetworkObjects = [];
    public string attributesLabel = "";
    public Currency[] currencies = [];
    public DamageElement[] damageElements = [];
    public BaseItem[] items = [];
    public ItemCraftFormula[] itemCraftFormulas = [];
    public ArmorType[] armorTypes = [];
    public WeaponType[] weaponTypes = [];
    public AmmoType[] ammoTypes = [];
    public BaseSkill[] skills = [];
    public PlayerIcon[] playerIcons = [];
    public PlayerFrame[] playerFrames = [];
    public PlayerTitle[] playerTitles = [];
    public GuildSkill[] guildSkills = [];
    public GuildIcon[] guildIcons = [];
    public StatusEffect[] statusEffects = [];
    public PlayerCharacter[] playerCharacters = [];
    public MonsterCharacter[] monsterCharacters = [];
    public Harvestable[] harvestables = [];
    public BaseMapInfo[] mapInfos = [];
    public Quest[] quests = [];
    public Faction[] factions = [];
    public Gacha[] gachas = [];

    /// <summary>
    /// Both lists are filled by LoadEntities at run time and only ever added to here.
    /// </summary>
    [RunTime] public List<BasePlayerCharacterEntity> playerCharacterEntities = [];
    [RunTime] public List<BaseMonsterCharacterEntity> monsterCharacterEntities = [];

    protected override async Task LoadDataImplement(GameInstance gameInstance)
    {
        // Attributes go straight from the load into the registry; unlike the entities, they aren't
        // kept in a field.
        Assets.LoadAllAsync<Attribute>(attributesLabel).Completed += load => GameInstance.AddAttributes(load.Result);
        LoadEntities(playerCharacterEntitiesLabel, playerCharacterEntities);
        LoadEntities(monsterCharacterEntitiesLabel, monsterCharacterEntities);
        GameInstance.AddVehicleEntities(vehicleEntities);
        GameInstance.AddOtherNetworkObjects(otherNetworkObjects);
        GameInstance.AddCurrencies(currencies);
        GameInstance.AddDamageElements(damageElements);
        GameInstance.AddItems(items);
        GameInstance.AddItemCraftFormulas(0, itemCraftFormulas);
        GameInstance.AddArmorTypes(armorTypes);
        GameInstance.AddWeaponTypes(weaponTypes);
        GameInstance.AddAmmoTypes(ammoTypes);
        GameInstance.AddSkills(skills);
        GameInstance.AddPlayerIcons(playerIcons);
        GameInstance.AddPlayerFrames(playerFrames);
        GameInstance.AddPlayerTitles(playerTitles);
        GameInstance.AddGuildSkills(guildSkills);
        GameInstance.AddGuildIcons(guildIcons);
        GameInstance.AddStatusEffects(statusEffects);
        // Player and monster classes go through the same method name, while their entities come by
        // label above.
        GameInstance.AddCharacters(playerCharacters);
        GameInstance.AddCharacters(monsterCharacters);
        GameInstance.AddHarvestables(harvestables);
        GameInstance.AddMapInfos(mapInfos);
        GameInstance.AddQuests(quests);
        GameInstance.AddFactions(factions);
        GameInstance.AddGachas(gachas);
        // The string ties this call to methods marked with DevExtMethods of the same name, such as
        // PrepareData in the base class. It comes after the arrays are registered because
        // PrepareData looks for data that other data refers to.
        this.InvokeInstanceDevExtMethods("LoadDataImplement", gameInstance);
        await Wait.Frame;
    }

    private static void LoadEntities<T>(string label, List<T> entities) where T : BaseCharacterEntity =>
        Assets.LoadAllAsync<T>(label).Completed += load =>
        {
            // A load without a result counts as an empty one, so the registration below still
            // runs.
            entities.AddRange(load.Result ?? []);
            // Passes the whole list, not only what this load added.
            GameInstance.AddCharacterEntities(entities);
        };
}
