/*
 * Keeps a player's character as a plain record: single values in auto-properties, lists in fields
 * that start out empty. Stats, items and the other shared values come from CharacterData. Setting
 * a list property copies the given sequence into a new List, and neither that nor a change inside
 * the list marks the stat caches. Serialize and Deserialize pass the whole object to extension
 * methods, which makes the record usable wherever an INetRecord is expected.
 */
using Engine.Net;

namespace Torvane;

/// <summary>A player's character as it is saved, sent and listed.</summary>
public partial class PlayerCharacterData : CharacterData, IPlayerCharacterData, INetRecord
{
    /// <summary>
    /// Not readonly, because the setters put a new list in the field. Starting with empty lists
    /// lets callers read and add without a null check.
    /// </summary>
    private List<CharacterHotkey> _hotkeys = [];
    private List<CharacterQuest> _quests = [];
    private List<CharacterCurrency> _currencies = [];
    private List<CharacterDataBoolean> _serverBools = [];
    private List<CharacterDataInt32> _serverInts = [];
    private List<CharacterDataFloat32> _serverFloats = [];
    private List<CharacterDataBoolean> _privateBools = [];
    private List<CharacterDataInt32> _privateInts = [];
    private List<CharacterDataFloat32> _privateFloats = [];
    private List<CharacterDataBoolean> _publicBools = [];
    private List<CharacterDataInt32> _publicInts = [];
    private List<CharacterDataFloat32> _publicFloats = [];

    /// <summary>
    /// Strings start empty rather than null, so a new record can be read before anything is filled
    /// in.
    /// </summary>
    public string UserId { get; set; } = "";
    public float StatPoint { get; set; }
    public float SkillPoint { get; set; }
    public int Gold { get; set; }
    public int UserGold { get; set; }
    public int UserCash { get; set; }
    public int PartyId { get; set; }
    public int GuildId { get; set; }
    public byte GuildRole { get; set; }
    public int SharedGuildExp { get; set; }
    public string CurrentMapName { get; set; } = "";
    public Vec3 CurrentPosition { get; set; }
    public Vec3 CurrentRotation { get; set; }
    public string RespawnMapName { get; set; } = "";
    public Vec3 RespawnPosition { get; set; }
    public int MountDataId { get; set; }
    public long LastDeadTime { get; set; }
    public long UnmuteTime { get; set; }
    public long LastUpdate { get; set; }
    public bool IsPkOn { get; set; }
    public long LastPkOnTime { get; set; }
    public int PkPoint { get; set; }
    public int ConsecutivePkKills { get; set; }
    public int HighestPkPoint { get; set; }
    public int HighestConsecutivePkKills { get; set; }

    /// <summary>
    /// Unlike the lists in CharacterData, the list object is swapped: a reference taken from the
    /// getter earlier keeps the old entries and no longer follows the record. The new list is
    /// filled before the field changes, so assigning the property to itself keeps its entries. Null
    /// throws.
    /// </summary>
    public IList<CharacterHotkey> Hotkeys { get => _hotkeys; set => _hotkeys = [.. value]; }
    public IList<CharacterQuest> Quests { get => _quests; set => _quests = [.. value]; }
    public IList<CharacterCurrency> Currencies { get => _currencies; set => _currencies = [.. value]; }
    /// <summary>
    /// Only the list is new; the entries are taken over as they are. For entries of their own,
    /// callers clone the list first.
    /// </summary>
    public IList<CharacterDataBoolean> ServerBools { get => _serverBools; set => _serverBools = [.. value]; }
    public IList<CharacterDataInt32> ServerInts { get => _serverInts; set => _serverInts = [.. value]; }
    public IList<CharacterDataFloat32> ServerFloats { get => _serverFloats; set => _serverFloats = [.. value]; }
    public IList<CharacterDataBoolean> PrivateBools { get => _privateBools; set => _privateBools = [.. value]; }
    public IList<CharacterDataInt32> PrivateInts { get => _privateInts; set => _privateInts = [.. value]; }
    public IList<CharacterDataFloat32> PrivateFloats { get => _privateFloats; set => _privateFloats = [.. value]; }
    public IList<CharacterDataBoolean> PublicBools { get => _publicBools; set => _publicBools = [.. value]; }
    public IList<CharacterDataInt32> PublicInts { get => _publicInts; set => _publicInts = [.. value]; }
    public IList<CharacterDataFloat32> PublicFloats { get => _publicFloats; set => _publicFloats = [.. value]; }

    /// <summary>
    /// Gives no flags, so the defaults of SerializeCharacterData settle which values are written.
    /// </summary>
    public void Serialize(NetWriter writer) => this.SerializeCharacterData(writer);

    /// <summary>
    /// Fills this object in place; the reader has to stand where Serialize began to write.
    /// </summary>
    public void Deserialize(NetReader reader) => this.DeserializeCharacterData(reader);
}
