/*
 * Holds a map's settings in public fields and hands most of them out through virtual properties,
 * so a derived map can answer by rule instead of by data. The three flags for what a dead player
 * drops are each joined with playerDeadDropsByPkOnly in GetDropMode before anyone sees them as a
 * mode. The minimap values are plain pairs of field and property that can also be set. Who is
 * whose friend is decided in derived types such as SidedMapInfo and MapInfo.
 */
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
    /// <summary>
    /// While this is empty and SceneName isn't overridden, IsSceneSet answers false for the map.
    /// </summary>
    public string sceneName = "";
    public Vector3 startPosition;
    public Vector3 startRotation;
    public bool enablePkRules;
    public bool disableDealing;
    public bool disableVending;
    public bool disableDueling;

    /// <summary>Whoever falls as low dies.</summary>
    public float deadY = -100;

    /// <summary>
    /// These three are chosen independently; playerDeadDropsByPkOnly then narrows whichever of them
    /// are on.
    /// </summary>
    public bool playerDeadDropsEquipWeapons;
    public bool playerDeadDropsEquipItems;
    public bool playerDeadDropsNonEquipItems;

    /// <summary>What a player loses is lost only to other players, not to beasts.</summary>
    public bool playerDeadDropsByPkOnly;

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

    public virtual PlayerItemDropMode PlayerDeadDropsEquipWeapons => GetDropMode(playerDeadDropsEquipWeapons);

    public virtual PlayerItemDropMode PlayerDeadDropsEquipItems => GetDropMode(playerDeadDropsEquipItems);

    public virtual PlayerItemDropMode PlayerDeadDropsNonEquipItems => GetDropMode(playerDeadDropsNonEquipItems);

    /// <summary>
    /// No field stands behind this, AutoRespawnDelay or SaveCurrentMapPosition, so data can't
    /// change them; a derived type has to override them.
    /// </summary>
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

    /// <summary>
    /// A flag that is off gives None whatever playerDeadDropsByPkOnly says. With the flag on,
    /// playerDeadDropsByPkOnly set gives PkPunishmentDrop, and unset gives AlwaysDrop.
    /// </summary>
    private PlayerItemDropMode GetDropMode(bool drops) =>
        !drops ? PlayerItemDropMode.None : playerDeadDropsByPkOnly ? PlayerItemDropMode.PkPunishmentDrop : PlayerItemDropMode.AlwaysDrop;
}
