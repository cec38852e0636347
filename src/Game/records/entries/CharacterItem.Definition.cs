/*
 * Resolves dataId to an item definition and keeps it once for each role that it can play. Each
 * role getter runs MakeCache first, which does nothing while dataId, level and randomSeed equal
 * their _dirty copies. After a change SetItem refills all the roles together, so they can't
 * disagree about which item this is. The bonuses are built apart from that: MakeCache only raises
 * _recachingBuff, and GetBuff does the work when it is next called.
 */
namespace Torvane;

// What the item is. Asked all the time, so its definition is looked up once and kept in each of its roles.
public partial class CharacterItem
{
    /// <summary>
    /// These three start at zero like the fields they copy, so a blank item counts as cached and
    /// its roles stay null.
    /// </summary>
    private int _dirtyDataId;
    private int _dirtyLevel;
    private int _dirtyRandomSeed;
    private BaseItem? _cacheItem;
    private IUsableItem? _cacheUsableItem;
    private IEquipmentItem? _cacheEquipmentItem;
    private IDefendEquipmentItem? _cacheDefendItem;
    private IArmorItem? _cacheArmorItem;
    private IWeaponItem? _cacheWeaponItem;
    private IShieldItem? _cacheShieldItem;
    private IPotionItem? _cachePotionItem;
    private IAmmoItem? _cacheAmmoItem;
    private IBuildingItem? _cacheBuildingItem;
    private IPetItem? _cachePetItem;
    private ISocketEnhancerItem? _cacheSocketEnhancerItem;
    private IMountItem? _cacheMountItem;
    private ISkillItem? _cacheSkillItem;
    private CalculatedItemBuff? _cacheBuff;
    /// <summary>
    /// Stays raised until GetBuff is called, however many other getters run in between.
    /// </summary>
    private bool _recachingBuff;

    public BaseItem? GetItem()
    {
        MakeCache();
        return _cacheItem;
    }

    public IUsableItem? GetUsableItem()
    {
        MakeCache();
        return _cacheUsableItem;
    }

    /// <summary>
    /// Null means that the item isn't equipment or that dataId is unknown; callers use this as the
    /// test for the kind.
    /// </summary>
    public IEquipmentItem? GetEquipmentItem()
    {
        MakeCache();
        return _cacheEquipmentItem;
    }

    public IDefendEquipmentItem? GetDefendItem()
    {
        MakeCache();
        return _cacheDefendItem;
    }

    public IArmorItem? GetArmorItem()
    {
        MakeCache();
        return _cacheArmorItem;
    }

    public IWeaponItem? GetWeaponItem()
    {
        MakeCache();
        return _cacheWeaponItem;
    }

    public IShieldItem? GetShieldItem()
    {
        MakeCache();
        return _cacheShieldItem;
    }

    public IPotionItem? GetPotionItem()
    {
        MakeCache();
        return _cachePotionItem;
    }

    public IAmmoItem? GetAmmoItem()
    {
        MakeCache();
        return _cacheAmmoItem;
    }

    public IBuildingItem? GetBuildingItem()
    {
        MakeCache();
        return _cacheBuildingItem;
    }

    public IPetItem? GetPetItem()
    {
        MakeCache();
        return _cachePetItem;
    }

    public ISocketEnhancerItem? GetSocketEnhancerItem()
    {
        MakeCache();
        return _cacheSocketEnhancerItem;
    }

    public IMountItem? GetMountItem()
    {
        MakeCache();
        return _cacheMountItem;
    }

    public ISkillItem? GetSkillItem()
    {
        MakeCache();
        return _cacheSkillItem;
    }

    /// <summary>What it gives to whoever wears it. Always the same object.</summary>
    public CalculatedItemBuff GetBuff()
    {
        MakeCache();
        _cacheBuff ??= new CalculatedItemBuff(); // most items are never worn
        if (_recachingBuff)
        {
            // Reached after the first lookup and after each change of a key field. Going from
            // level 3 to 4, for example, makes MakeCache raise the flag, and the same object is
            // built again with 4.
            _recachingBuff = false;
            _cacheBuff.Build(_cacheEquipmentItem, level, randomSeed, version);
        }
        return _cacheBuff;
    }

    /// <summary>
    /// Level and seed don't affect which definition is found, but GetBuff builds from both, so a
    /// change of either has to count.
    /// </summary>
    public bool IsRecaching() => _dirtyDataId != dataId || _dirtyLevel != level || _dirtyRandomSeed != randomSeed;

    public void MakeAsCached()
    {
        _dirtyDataId = dataId;
        _dirtyLevel = level;
        _dirtyRandomSeed = randomSeed;
    }

    public void MakeCache()
    {
        if (!IsRecaching())
            return;
        // Comes before the lookup, so an unknown id is remembered as null and not searched for at
        // each call.
        MakeAsCached();
        _recachingBuff = true;
        SetItem(GameInstance.Items.GetValueOrDefault(dataId));
    }

    public void ClearCachedData() => SetItem(null);

    /// <summary>
    /// A role is filled only if the item is of that kind and also implements the interface;
    /// otherwise it is null. A new role needs its line here, or it would keep its value from the
    /// previous item.
    /// </summary>
    private void SetItem(BaseItem? item)
    {
        _cacheItem = item;
        _cacheUsableItem = item.IsUsable() ? item as IUsableItem : null;
        _cacheEquipmentItem = item.IsEquipment() ? item as IEquipmentItem : null;
        _cacheDefendItem = item.IsDefendEquipment() ? item as IDefendEquipmentItem : null;
        _cacheArmorItem = item.IsArmor() ? item as IArmorItem : null;
        _cacheWeaponItem = item.IsWeapon() ? item as IWeaponItem : null;
        _cacheShieldItem = item.IsShield() ? item as IShieldItem : null;
        _cachePotionItem = item.IsPotion() ? item as IPotionItem : null;
        _cacheAmmoItem = item.IsAmmo() ? item as IAmmoItem : null;
        _cacheBuildingItem = item.IsBuilding() ? item as IBuildingItem : null;
        _cachePetItem = item.IsPet() ? item as IPetItem : null;
        _cacheSocketEnhancerItem = item.IsSocketEnhancer() ? item as ISocketEnhancerItem : null;
        _cacheMountItem = item.IsMount() ? item as IMountItem : null;
        _cacheSkillItem = item.IsSkill() ? item as ISkillItem : null;
    }
}
