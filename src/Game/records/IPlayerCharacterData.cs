/*
 * Adds the values of a player to those of a character and fills the gaps that ICharacterData
 * leaves in both numberings. What a value's attribute lacks matters as much as what it has:
 * without Saved it stays out of files, and with IsServers it is kept from clients. Values that
 * share a Flag are left out together by one parameter. Numbers that are in use fix the layout of
 * data already written, so they must not be moved or given to another value.
 */
namespace Torvane;

/// <summary>What only the character of a player has. Times are Unix seconds; 0 is never.</summary>
public partial interface IPlayerCharacterData : ICharacterData
{
    /// <summary>
    /// Sent and copied, but without a place in files. The same goes for the party and guild values
    /// and for UnmuteTime, so a character read from a file doesn't bring them along.
    /// </summary>
    [CharacterValue(Sent = 4)] string UserId { get; set; }
    [CharacterValue(Sent = 14, Saved = 23)] float StatPoint { get; set; }
    [CharacterValue(Sent = 15, Saved = 24)] float SkillPoint { get; set; }
    [CharacterValue(Sent = 16, Saved = 25)] int Gold { get; set; }
    [CharacterValue(Sent = 17, Saved = 26, IsOptional = true)] int UserGold { get; set; }
    [CharacterValue(Sent = 18, Saved = 27, IsOptional = true)] int UserCash { get; set; }
    [CharacterValue(Sent = 19)] int PartyId { get; set; }
    [CharacterValue(Sent = 20)] int GuildId { get; set; }
    [CharacterValue(Sent = 21)] byte GuildRole { get; set; }

    /// <summary>Experience given to the guild so far.</summary>
    [CharacterValue(Sent = 22)] int SharedGuildExp { get; set; }

    /// <summary>
    /// The map name has no Flag and gets a parameter of its own, withCurrentMapName, so it can
    /// travel while the position is left out.
    /// </summary>
    [CharacterValue(Sent = 23, Saved = 28)] string CurrentMapName { get; set; }
    /// <summary>
    /// withTransforms covers this position, the rotation and the respawn position at once.
    /// </summary>
    [CharacterValue(Sent = 24, Saved = 29, Flag = "withTransforms")] Vec3 CurrentPosition { get; set; }
    [CharacterValue(Sent = 25, Saved = 30, IsOptional = true, Flag = "withTransforms")] Vec3 CurrentRotation { get; set; }
    [CharacterValue(Sent = 26, Saved = 31)] string RespawnMapName { get; set; }
    [CharacterValue(Sent = 27, Saved = 32, Flag = "withTransforms")] Vec3 RespawnPosition { get; set; }
    [CharacterValue(Sent = 28, Saved = 33, IsOptional = true)] int MountDataId { get; set; }
    [CharacterValue(Sent = 32, Saved = 37, IsOptional = true)] long LastDeadTime { get; set; }
    [CharacterValue(Sent = 33)] long UnmuteTime { get; set; }
    [CharacterValue(Sent = 34, Saved = 38)] long LastUpdate { get; set; }
    [CharacterValue(Sent = 35, Saved = 39, IsOptional = true)] bool IsPkOn { get; set; }
    /// <summary>
    /// The time is for the server alone, while IsPkOn beside it may reach clients. The two highest
    /// scores below are held back in the same way.
    /// </summary>
    [CharacterValue(Sent = 36, Saved = 40, IsOptional = true, IsServers = true)] long LastPkOnTime { get; set; }
    [CharacterValue(Sent = 37, Saved = 41, IsOptional = true)] int PkPoint { get; set; }
    [CharacterValue(Sent = 38, Saved = 42, IsOptional = true)] int ConsecutivePkKills { get; set; }
    [CharacterValue(Sent = 39, Saved = 43, IsOptional = true, IsServers = true)] int HighestPkPoint { get; set; }
    [CharacterValue(Sent = 40, Saved = 44, IsOptional = true, IsServers = true)] int HighestConsecutivePkKills { get; set; }
    [CharacterValue(Sent = 49, Saved = 45)] IList<CharacterHotkey> Hotkeys { get; set; }
    [CharacterValue(Sent = 50, Saved = 46)] IList<CharacterQuest> Quests { get; set; }
    /// <summary>
    /// Place 47 between quests and currencies is taken by EquipWeapons in ICharacterData.
    /// </summary>
    [CharacterValue(Sent = 51, Saved = 48, IsOptional = true)] IList<CharacterCurrency> Currencies { get; set; }

    // Values of other features under hashed names: known to the server alone, to the owner too, to everybody.
    [CharacterValue(Sent = 52, Saved = 49, IsOptional = true, Flag = "withServerCustomData", IsServers = true)]
    IList<CharacterDataBoolean> ServerBools { get; set; }
    /// <summary>
    /// The custom values come as three lists for each audience, one for each value type. Leaving
    /// out withServerCustomData drops all three, so a change to one attribute usually belongs on
    /// its two neighbours as well.
    /// </summary>
    [CharacterValue(Sent = 53, Saved = 50, IsOptional = true, Flag = "withServerCustomData", IsServers = true)]
    IList<CharacterDataInt32> ServerInts { get; set; }
    [CharacterValue(Sent = 54, Saved = 51, IsOptional = true, Flag = "withServerCustomData", IsServers = true)]
    IList<CharacterDataFloat32> ServerFloats { get; set; }
    /// <summary>
    /// Without IsServers these may go to a client; whoever sends to others than the owner has to
    /// leave them out through withPrivateCustomData.
    /// </summary>
    [CharacterValue(Sent = 55, Saved = 52, IsOptional = true, Flag = "withPrivateCustomData")] IList<CharacterDataBoolean> PrivateBools { get; set; }
    [CharacterValue(Sent = 56, Saved = 53, IsOptional = true, Flag = "withPrivateCustomData")] IList<CharacterDataInt32> PrivateInts { get; set; }
    [CharacterValue(Sent = 57, Saved = 54, IsOptional = true, Flag = "withPrivateCustomData")] IList<CharacterDataFloat32> PrivateFloats { get; set; }
    /// <summary>
    /// Has a flag of its own, so public values can be sent while private ones are left out.
    /// </summary>
    [CharacterValue(Sent = 58, Saved = 55, IsOptional = true, Flag = "withPublicCustomData")] IList<CharacterDataBoolean> PublicBools { get; set; }
    [CharacterValue(Sent = 59, Saved = 56, IsOptional = true, Flag = "withPublicCustomData")] IList<CharacterDataInt32> PublicInts { get; set; }
    [CharacterValue(Sent = 60, Saved = 57, IsOptional = true, Flag = "withPublicCustomData")] IList<CharacterDataFloat32> PublicFloats { get; set; }
}
