namespace Torvane;

/// <summary>One item that somebody owns, or a stack of the same.</summary>
public partial class CharacterItem
{
    /// <summary>Of the rules by which random bonuses are drawn.</summary>
    public const byte CURRENT_VERSION = 1;

    /// <summary>Stands in lists for an empty place, so nothing may be written into it.</summary>
    public static readonly CharacterItem Empty = new();

    public string id = "";
    public int dataId;
    public int level;
    public int amount;

    /// <summary>Which of the places for this kind of equipment holds it.</summary>
    public byte equipSlotIndex;

    public float durability;
    public int exp;
    public float lockRemainsDuration;

    /// <summary>Unix seconds; 0 is never.</summary>
    public long expireTime;

    public int randomSeed;

    /// <summary>Rounds that are loaded.</summary>
    public int ammo;

    /// <summary>The socket enhancers in it, in their order.</summary>
    public List<int> sockets = [];

    public byte version;

    public List<int> Sockets { get => sockets ??= []; set => sockets = value; }

    /// <summary>Without a seed, equipment draws one.</summary>
    public static CharacterItem Create(BaseItem item, int level = 1, int amount = 1, int? randomSeed = null) =>
        Create(item.DataId, level, amount, randomSeed);

    public static CharacterItem Create(int dataId, int level = 1, int amount = 1, int? randomSeed = null)
    {
        var created = new CharacterItem
        {
            id = GenericUtils.GetUniqueId(),
            dataId = dataId,
            level = Math.Max(level, 1),
            amount = amount,
            version = CURRENT_VERSION,
        };
        if (!GameInstance.Items.TryGetValue(dataId, out var item))
            return created;
        if (created.GetEquipmentItem() is { } equipment)
        {
            created.durability = equipment.MaxDurability;
            created.lockRemainsDuration = item.LockDuration;
            created.randomSeed = randomSeed ?? GenericUtils.RandomInt(int.MinValue, int.MaxValue);
        }
        if (item.ExpireDuration >= 1)
            created.expireTime = Time.UnixSeconds + item.ExpireDuration * 3600L;
        return created;
    }

    /// <summary>Fills a place of a limited inventory.</summary>
    public static CharacterItem CreateEmptySlot() => Create(0, 1, 0);

    public static CharacterItem CreateDefaultWeapon() => Create(GameInstance.Singleton.DefaultWeaponItem?.DataId ?? 0);

    public CharacterItem Clone(bool generateNewId = false) => new()
    {
        id = generateNewId ? GenericUtils.GetUniqueId() : id,
        dataId = dataId,
        level = level,
        amount = amount,
        equipSlotIndex = equipSlotIndex,
        durability = durability,
        exp = exp,
        lockRemainsDuration = lockRemainsDuration,
        expireTime = expireTime,
        randomSeed = randomSeed,
        ammo = ammo,
        sockets = [.. Sockets],
        version = version,
    };
}
