namespace Torvane;

/// <summary>What can be done to the record of a player's character, whether it lives in the world or not.</summary>
public static partial class PlayerCharacterDataExtensions
{
    public static void ClearParty(this IPlayerCharacterData character) => character.PartyId = 0;

    public static void ClearGuild(this IPlayerCharacterData character)
    {
        character.GuildId = 0;
        character.GuildRole = 0;
        character.SharedGuildExp = 0;
    }

    /// <summary>By the server's clock, so that a player can't end it.</summary>
    public static bool IsMuting(this IPlayerCharacterData character) =>
        character.UnmuteTime > 0
        && (BaseGameNetworkManager.Singleton?.ServerTimestamp ?? Time.ServerMilliseconds) / 1000 < character.UnmuteTime;

    public static int IndexOfHotkey(this IPlayerCharacterData data, string hotkeyId) => data.Hotkeys.IndexOf(hotkeyId);

    public static int IndexOfQuest(this IPlayerCharacterData data, int dataId) => data.Quests.IndexOf(dataId);
}
