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

    protected override async Task LoadDataImplement(GameInstance gameInstance)
    {
        // What the later ones are validated against goes first.
        await Load<Attribute>(attributesLabel, GameInstance.AddAttributes);
        await Load<BaseSkill>(skillsLabel, GameInstance.AddSkills);
        await Load<Currency>(currenciesLabel, GameInstance.AddCurrencies);
        await Load<BaseMapInfo>(mapInfoLabel, GameInstance.AddMapInfos);
        await Load<AmmoType>(ammoTypeLabel, GameInstance.AddAmmoTypes);
        await Load<WeaponType>(weaponTypeLabel, GameInstance.AddWeaponTypes);
        await Load<ArmorType>(armorTypeLabel, GameInstance.AddArmorTypes);
        await Load<BaseItem>(itemsLabel, GameInstance.AddItems);
        await Load<BaseItem>(weaponsLabel, GameInstance.AddItems);
        await Load<PlayerCharacter>(playerCharacterLabel, GameInstance.AddCharacters);
        await Load<BaseCharacterEntity>(playerCharacterEntityLabel, GameInstance.AddCharacterEntities);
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
        this.InvokeInstanceDevExtMethods("LoadDataImplement", gameInstance);
    }

    private static async Task Load<T>(string label, Action<IEnumerable<T>> register) where T : class
    {
        if (await Assets.LoadAllAsync<T>(label) is { Count: > 0 } found)
            register(found);
        else
            Log.Error($"the game's data has no {typeof(T).Name} under the label '{label}'");
    }
}
