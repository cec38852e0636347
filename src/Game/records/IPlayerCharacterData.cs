namespace Torvane;

/// <summary>What only the character of a player has. Times are Unix seconds; 0 is never.</summary>
public partial interface IPlayerCharacterData : ICharacterData
{
    string UserId { get; set; }
    float StatPoint { get; set; }
    float SkillPoint { get; set; }
    int Gold { get; set; }
    int UserGold { get; set; }
    int UserCash { get; set; }
    int PartyId { get; set; }
    int GuildId { get; set; }
    byte GuildRole { get; set; }

    /// <summary>Experience given to the guild so far.</summary>
    int SharedGuildExp { get; set; }

    string CurrentMapName { get; set; }
    Vec3 CurrentPosition { get; set; }
    Vec3 CurrentRotation { get; set; }
    string RespawnMapName { get; set; }
    Vec3 RespawnPosition { get; set; }
    int MountDataId { get; set; }
    long LastDeadTime { get; set; }
    long UnmuteTime { get; set; }
    long LastUpdate { get; set; }
    bool IsPkOn { get; set; }
    long LastPkOnTime { get; set; }
    int PkPoint { get; set; }
    int ConsecutivePkKills { get; set; }
    int HighestPkPoint { get; set; }
    int HighestConsecutivePkKills { get; set; }
    IList<CharacterHotkey> Hotkeys { get; set; }
    IList<CharacterQuest> Quests { get; set; }
    IList<CharacterCurrency> Currencies { get; set; }

    // Values of other features under hashed names: known to the server alone, to the owner too, to everybody.
    IList<CharacterDataBoolean> ServerBools { get; set; }
    IList<CharacterDataInt32> ServerInts { get; set; }
    IList<CharacterDataFloat32> ServerFloats { get; set; }
    IList<CharacterDataBoolean> PrivateBools { get; set; }
    IList<CharacterDataInt32> PrivateInts { get; set; }
    IList<CharacterDataFloat32> PrivateFloats { get; set; }
    IList<CharacterDataBoolean> PublicBools { get; set; }
    IList<CharacterDataInt32> PublicInts { get; set; }
    IList<CharacterDataFloat32> PublicFloats { get; set; }
}
