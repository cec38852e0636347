using System.Globalization;
using Torvane.MMO;

namespace Torvane;

/// <summary>What players write into fields.</summary>
public enum Writing
{
    Anything,
    CharacterName,
    GuildName,
    GuildRank,
    GuildMessage,
    MailTitle,
    MailText,
    StallTitle,
    ChatLine,
    Password,
    Email,
}

/// <summary>The field, a host and the servers ask the same rule.</summary>
public static class WritingRules
{
    private static SocialSystemSetting Guilds => GameInstance.Singleton.SocialSystemSetting;

    /// <summary>0 is as many as one likes.</summary>
    public static int MostLetters(this Writing writing) => writing switch
    {
        Writing.CharacterName => GameInstance.Singleton.maxCharacterNameLength,
        Writing.GuildName => Guilds.MaxGuildNameLength,
        Writing.GuildRank => Guilds.MaxGuildRoleNameLength,
        Writing.GuildMessage => Guilds.MaxGuildMessageLength,
        Writing.MailTitle => 80,
        Writing.MailText => 1000,
        Writing.StallTitle => 40,
        Writing.ChatLine => 300,
        Writing.Password => 128,
        Writing.Email => 254,
        _ => 0,
    };

    /// <summary>Whether it is made of letters that it may have, however long it is.</summary>
    public static bool Allows(this Writing writing, string text) => writing switch
    {
        Writing.CharacterName => IsSeenOnOneLine(text),
        Writing.GuildName => text.IsValidGuildName(),
        _ => true,
    };

    // Whoever plays at home may write his name in any letters, so a host takes all of them. Servers have stricter rules of their own.
    private static bool IsSeenOnOneLine(string text) =>
        !text.Any(letter => char.IsControl(letter) || letter is '\u2028' or '\u2029')
        && text.Any(letter => !char.IsWhiteSpace(letter) && char.GetUnicodeCategory(letter) != UnicodeCategory.Format);
}
