namespace Torvane;

/// <summary>Most data comes by label, so that a new document needs no entry here.</summary>
public partial class GameDatabase : BaseGameDatabase
{
    public string playerCharacterEntityLabel = "";
    public string attributesLabel = "";
    public string skillsLabel = "";
    public string currenciesLabel = "";
    public string playerCharacterLabel = "";
    public string mapInfoLabel = "";
    public string itemsLabel = "";
    public string weaponsLabel = "";
    public string recipesLabel = "";
    public string weaponTypeLabel = "";
    public string armorTypeLabel = "";
    public string ammoTypeLabel = "";
    public DamageElement[] damageElements = [];
    public PlayerIcon[] playerIcons = [];
    public PlayerFrame[] playerFrames = [];
    public PlayerTitle[] playerTitles = [];
    public GuildSkill[] guildSkills = [];
    public GuildIcon[] guildIcons = [];
    public StatusEffect[] statusEffects = [];
    public MonsterCharacter[] monsterCharacters = [];
    public Harvestable[] harvestables = [];
    public Faction[] factions = [];
    public Gacha[] gachas = [];

    // What the later ones are validated against goes first.
    protected override async Task LoadDataImplement(GameInstance gameInstance)
    {
        var attributes = Load<Attribute>(attributesLabel, LoadAttributes_Completed);
        var skills = Load<BaseSkill>(skillsLabel, LoadSkills_Completed);
        var currencies = Load<Currency>(currenciesLabel, LoadCurrencies_Completed);
        Load<BaseMapInfo>(mapInfoLabel, LoadMapInfo_Completed).Forget();
        var ammoTypes = Load<AmmoType>(ammoTypeLabel, LoadAmmoType_Completed);
        await Task.WhenAll(attributes, skills, currencies, ammoTypes);
        var weaponTypes = Load<WeaponType>(weaponTypeLabel, LoadWeaponType_Completed);
        await Task.WhenAll(weaponTypes, Load<ArmorType>(armorTypeLabel, LoadArmorType_Completed));
        var items = Load<BaseItem>(itemsLabel, LoadItems_Completed);
        await Task.WhenAll(items, Load<BaseItem>(weaponsLabel, LoadItems_Completed));
        await Load<PlayerCharacter>(playerCharacterLabel, LoadPlayerCharacters_Completed);
        await Load<GameObject>(playerCharacterEntityLabel, LoadPlayerEntities_Completed);
        AddListedData();
        this.InvokeInstanceDevExtMethods("LoadDataImplement", gameInstance);
    }

    private void AddListedData()
    {
        GameInstance.AddDamageElements(damageElements);
        GameInstance.AddPlayerIcons(playerIcons);
        GameInstance.AddPlayerFrames(playerFrames);
        GameInstance.AddPlayerTitles(playerTitles);
        GameInstance.AddGuildSkills(guildSkills);
        GameInstance.AddGuildIcons(guildIcons);
        GameInstance.AddStatusEffects(statusEffects);
        GameInstance.AddCharacters(monsterCharacters);
        GameInstance.AddHarvestables(harvestables);
        GameInstance.AddFactions(factions);
        GameInstance.AddGachas(gachas);
    }
}
