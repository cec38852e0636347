/*
 * Serves many item kinds from one class by implementing their interfaces together. ItemType
 * translates the older itemType into the current type, and TypeTitle goes by that result. Most
 * other properties hand out their field whatever the kind, so a caller should look at ItemType
 * before relying on one. PrepareRelatesData likewise registers what the fields refer to without
 * regard to the kind.
 */
namespace Torvane;

/// <summary>
/// How all items were written before each kind had a class of its own: <see cref="itemType"/> says what it is, and which of
/// the fields count.
/// </summary>
public partial class Item : WeaponItem, IArmorItem, IShieldItem, IAmmoItem, IPotionItem, IBuildingItem, IPetItem, IMountItem, ISkillItem, ISocketEnhancerItem
{
    /// <summary>
    /// Decides the type, the title, the use and the aiming. None of these is cached, so a change
    /// takes effect at once.
    /// </summary>
    public LegacyItemType itemType;
    public float useItemCooldown;
    public List<ConditionType> autoUseKey = [];
    public ArmorType? armorType;
    public ArmorIncremental armorAmount;
    public Buff buff = Buff.Empty;
    public AmmoType? ammoType;
    public BuildingEntity? buildingEntity;
    public BaseMonsterCharacterEntity? petEntity;
    public VehicleEntity? mountEntity;
    public EquipmentBonus socketEnhanceEffect;
    public AttributeAmount attributeAmount;
    public SkillLevel skillLevel;
    /// <summary>
    /// Filled on the first read of CacheSocketEnhanceEffect and then kept, so later changes to
    /// socketEnhanceEffect don't reach it.
    /// </summary>
    private CalculatedItemBuff? _cacheSocketEnhanceEffect;

    /// <summary>
    /// crosshairSetting is inherited, so its starting values are set in the constructor and not at
    /// a declaration.
    /// </summary>
    public Item() => crosshairSetting = new CrosshairSetting
    {
        expandPerFrameWhileMoving = 3,
        expandPerFrameWhileAttacking = 5,
        shrinkPerFrame = 8,
        minSpread = 10,
        maxSpread = 50,
    };

    /// <summary>
    /// Several old kinds share one type: those that raise or reset attributes, and those that teach
    /// or reset skills, count as Potion. Kinds without an arm of their own, Junk among them, become
    /// General.
    /// </summary>
    public override ItemType ItemType => itemType switch
    {
        LegacyItemType.Armor => ItemType.Armor,
        LegacyItemType.Weapon => ItemType.Weapon,
        LegacyItemType.Shield => ItemType.Shield,
        LegacyItemType.Potion or LegacyItemType.AttributeIncrease or LegacyItemType.AttributeReset => ItemType.Potion,
        LegacyItemType.SkillLearn or LegacyItemType.SkillReset => ItemType.Potion,
        LegacyItemType.Ammo => ItemType.Ammo,
        LegacyItemType.Building => ItemType.Building,
        LegacyItemType.Pet => ItemType.Pet,
        LegacyItemType.SocketEnhancer => ItemType.SocketEnhancer,
        LegacyItemType.Mount => ItemType.Mount,
        LegacyItemType.Skill => ItemType.Skill,
        _ => ItemType.General,
    };

    /// <summary>
    /// Goes by the translated type, so a SkillLearn item is titled as a potion. The last arm looks
    /// at itemType again, to tell Junk from kinds that have no title.
    /// </summary>
    public override string TypeTitle => ItemType switch
    {
        ItemType.Armor => ArmorType?.Title ?? "",
        ItemType.Weapon => base.TypeTitle,
        ItemType.Shield => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_SHIELD),
        ItemType.Potion => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_POTION),
        ItemType.Ammo => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_AMMO),
        ItemType.Building => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_BUILDING),
        ItemType.Pet => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_PET),
        ItemType.SocketEnhancer => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_SOCKET_ENHANCER),
        ItemType.Mount => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_MOUNT),
        ItemType.Skill => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_SKILL),
        _ => itemType == LegacyItemType.Junk ? TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_GENERAL) : LanguageManager.GetUnknowTitle(),
    };

    public float UseItemCooldown => useItemCooldown;

    public List<ConditionType> AutoUseKey => autoUseKey;

    public ArmorType? ArmorType
    {
        get
        {
            // Falls back to the game's default type and keeps it in the field, so reading can
            // change the item. While there is no GameInstance, the field stays as it is and the
            // next read tries again.
            if (!armorType.Exists() && GameInstance.Singleton.Exists())
                armorType = GameInstance.Singleton.DefaultArmorType;
            return armorType;
        }
    }

    public ArmorIncremental ArmorAmount => armorAmount;

    public Buff Buff => buff;

    public AmmoType? AmmoType => ammoType;

    public BuildingEntity? BuildingEntity => buildingEntity;

    public BaseMonsterCharacterEntity? PetEntity => petEntity;

    public VehicleEntity? MountEntity => mountEntity;

    /// <summary>
    /// Also filled for a SkillLearn item, where it is the skill to be learnt.
    /// </summary>
    public BaseSkill? UsingSkill => skillLevel.skill;

    public int UsingSkillLevel => skillLevel.level;

    public EquipmentBonus SocketEnhanceEffect => socketEnhanceEffect;

    public CalculatedItemBuff CacheSocketEnhanceEffect => _cacheSocketEnhanceEffect ??= new CalculatedItemBuff(socketEnhanceEffect);

    /// <summary>Becomes what is fought with where a game has nothing for bare hands.</summary>
    public Item GenerateDefaultItem(WeaponType type)
    {
        // Overwrites this very instance and returns it, so it should be called on a fresh item and
        // not on one in use.
        Name = "<DEFAULT_WEAPON>";
        defaultTitle = "Default Weapon";
        itemType = LegacyItemType.Weapon;
        weaponType = type;
        // Only the base range is set, from 1 to 1; the other parts keep their defaults.
        damageAmount = new DamageIncremental { amount = new IncrementalMinMaxFloat { baseAmount = new MinMaxFloat(1, 1) } };
        // Has to follow damageAmount, as the range is copied from there.
        harvestDamageAmount = damageAmount.amount;
        return this;
    }

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        // Fields that this kind leaves empty are passed as well, so these lists may hold a null.
        GameInstance.AddBuildingEntities([buildingEntity]);
        GameInstance.AddCharacterEntities([petEntity]);
        GameInstance.AddVehicleEntities([mountEntity]);
        GameInstance.AddSkills([skillLevel.skill]);
        // Reads the property and not the field, so that a missing armor type is first replaced by
        // the default and then registered.
        GameInstance.AddArmorTypes([ArmorType]);
        GameInstance.AddAmmoTypes([ammoType]);
        buff.PrepareRelatesData();
    }
}
