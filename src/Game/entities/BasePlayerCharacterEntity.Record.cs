/*
 * Adds the data that only players have: account, points, money, party and guild, places on the
 * map, player-killing counts, hotkeys, quests and custom values. The accessors throw
 * NotImplementedException and no field stands behind them, so code that copies the record member
 * by member stops at the first one it touches. Apart from DataId these properties aren't virtual,
 * unlike those inherited from BaseCharacterEntity. VipLevel, VipExp and DamageOutputRate, in
 * another part of the class, do hold their values.
 */
namespace Torvane;

// The record of a player's living character.
public abstract partial class BasePlayerCharacterEntity
{
    /// <summary>
    /// Fulfils the abstract member of the base class, so a concrete player class compiles without
    /// its own DataId. It can still be overridden further down, and has to be before anything reads
    /// it.
    /// </summary>
    public override int DataId { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    /// <summary>
    /// From here on a subclass can only hide a property with "new". Code that holds a
    /// BasePlayerCharacterEntity would still reach the accessor declared here.
    /// </summary>
    public string UserId { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    /// <summary>
    /// Both kinds of points are float, so their type leaves room for parts of a point; cutting them
    /// to int would lose those.
    /// </summary>
    public float StatPoint { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public float SkillPoint { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    /// <summary>
    /// Amounts of money are int. GenericUtils.Increase adds to such a number without wrapping round
    /// at the top.
    /// </summary>
    public int Gold { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public int UserGold { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public int UserCash { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public int PartyId { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public int GuildId { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public byte GuildRole { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public int SharedGuildExp { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public string CurrentMapName { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    /// <summary>
    /// Places use Vec3, while SetSpawnArea and the damage methods take Vector3, so mind the type
    /// when passing one to the other.
    /// </summary>
    public Vec3 CurrentPosition { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Vec3 CurrentRotation { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public string RespawnMapName { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Vec3 RespawnPosition { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public int MountDataId { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public long LastDeadTime { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public long UnmuteTime { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public long LastUpdate { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public bool IsPkOn { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public long LastPkOnTime { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public int PkPoint { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public int ConsecutivePkKills { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public int HighestPkPoint { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public int HighestConsecutivePkKills { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public IList<CharacterHotkey> Hotkeys { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public IList<CharacterQuest> Quests { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public IList<CharacterCurrency> Currencies { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    /// <summary>
    /// Custom values come in three groups, Server, Private and Public, each with a list for bool,
    /// int and float. A change to how one group is handled probably concerns all three of its
    /// lists.
    /// </summary>
    public IList<CharacterDataBoolean> ServerBools { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public IList<CharacterDataInt32> ServerInts { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public IList<CharacterDataFloat32> ServerFloats { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public IList<CharacterDataBoolean> PrivateBools { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public IList<CharacterDataInt32> PrivateInts { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public IList<CharacterDataFloat32> PrivateFloats { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public IList<CharacterDataBoolean> PublicBools { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public IList<CharacterDataInt32> PublicInts { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public IList<CharacterDataFloat32> PublicFloats { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
}
