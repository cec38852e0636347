using Engine.Pictures;

namespace Torvane;

/// <summary>One map: its scene, its rules, and who is whose friend there.</summary>
public abstract partial class BaseMapInfo : BaseGameData
{
    public CurrencyAmount[] rewardCurrencyAmounts = [];

    /// <summary>Which monsters the map's panel lists, and where.</summary>
    public MonsterCharacterData[] MonsterCharacterDatas = [];

    /// <summary>Each is the address of a monster's template, and with "_MonsterCharacter" behind it that of its class.</summary>
    public string[] MonsterKeys = [];

    public NpcSpawnData[] NpcSpawnDatas = [];
    public string sceneName = "";
    public Vector3 startPosition;
    public Vector3 startRotation;
    public bool enablePkRules;
    public bool disableDealing;
    public bool disableVending;
    public bool disableDueling;

    /// <summary>Whoever falls as low dies.</summary>
    public float deadY = -100;

    public bool playerDeadDropsEquipWeapons;
    public bool playerDeadDropsEquipItems;
    public bool playerDeadDropsNonEquipItems;

    // What is never dropped
    public List<BaseItem> excludeItems = [];
    public List<AmmoType> excludeAmmoTypes = [];
    public List<ArmorType> excludeArmorTypes = [];
    public List<WeaponType> excludeWeaponTypes = [];
    public bool excludeJunk;
    public bool excludeArmor;
    public bool excludeShield;
    public bool excludeWeapon;
    public bool excludePotion;
    public bool excludeAmmo;
    public bool excludeBuilding;
    public bool excludePet;
    public bool excludeSocketEnhancer;
    public bool excludeMount;
    public bool excludeSkill;

    public Sprite? minimapSprite;
    public Sprite? levelZoneSprite;
    public Vector3 minimapPosition;
    public float minimapBoundsWidth;
    public float minimapBoundsLength;
    public float minimapOrthographicSize;

    public virtual string SceneName => sceneName;

    public virtual Vector3 StartPosition => startPosition;

    public virtual Vector3 StartRotation => startRotation;

    public virtual bool EnablePkRules => enablePkRules;

    public virtual bool DisableDealing => disableDealing;

    public virtual bool DisableVending => disableVending;

    public virtual bool DisableDueling => disableDueling;

    public virtual float DeadY => deadY;

    public virtual bool PlayerDeadDropsEquipWeapons => playerDeadDropsEquipWeapons;

    public virtual bool PlayerDeadDropsEquipItems => playerDeadDropsEquipItems;

    public virtual bool PlayerDeadDropsNonEquipItems => playerDeadDropsNonEquipItems;

    public virtual bool AutoRespawnWhenDead => false;

    public virtual float AutoRespawnDelay => 0;

    public virtual bool SaveCurrentMapPosition => true;

    public Sprite? MinimapSprite { get => minimapSprite; set => minimapSprite = value; }

    public Sprite? LevelZoneSprite { get => levelZoneSprite; set => levelZoneSprite = value; }

    public Vector3 MinimapPosition { get => minimapPosition; set => minimapPosition = value; }

    public float MinimapBoundsWidth { get => minimapBoundsWidth; set => minimapBoundsWidth = value; }

    public float MinimapBoundsLength { get => minimapBoundsLength; set => minimapBoundsLength = value; }

    public float MinimapOrthographicSize { get => minimapOrthographicSize; set => minimapOrthographicSize = value; }

    public virtual bool IsAllowToJoin(BasePlayerCharacterEntity playerCharacter) => true;

    /// <summary>Whether players keep the item when they die here.</summary>
    public bool ExcludeItemFromDropping(BaseItem? item)
    {
        if (!item.Exists())
            return false;
        return excludeItems.Contains(item)
            || item.IsAmmo() && Names(excludeAmmoTypes, (item as IAmmoItem)?.AmmoType)
            || item.IsArmor() && Names(excludeArmorTypes, (item as IArmorItem)?.ArmorType)
            || item.IsWeapon() && Names(excludeWeaponTypes, (item as IWeaponItem)?.WeaponType)
            || item.ItemType switch
            {
                ItemType.General => excludeJunk,
                ItemType.Armor => excludeArmor,
                ItemType.Shield => excludeShield,
                ItemType.Weapon => excludeWeapon,
                ItemType.Potion => excludePotion,
                ItemType.Ammo => excludeAmmo,
                ItemType.Building => excludeBuilding,
                ItemType.Pet => excludePet,
                ItemType.SocketEnhancer => excludeSocketEnhancer,
                ItemType.Mount => excludeMount,
                ItemType.Skill => excludeSkill,
                _ => false,
            };
    }

    private static bool Names<T>(List<T> list, T? type) where T : BaseGameData => type.Exists() && list.Contains(type);
}
