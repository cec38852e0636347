namespace Torvane;

/// <summary>What the server says to an answer that came too late, for parties and guilds.</summary>
internal static class InvitationAnswers
{
    /// <summary>Then it can't be answered again either.</summary>
    public static bool HasInvitationRunOut(this UITextKeys message) => message
        is UITextKeys.UI_ERROR_PARTY_INVITATION_NOT_FOUND
        or UITextKeys.UI_ERROR_PARTY_NOT_FOUND
        or UITextKeys.UI_ERROR_GUILD_INVITATION_NOT_FOUND
        or UITextKeys.UI_ERROR_GUILD_NOT_FOUND;

    /// <summary>Whoever doesn't want it doesn't mind that it has run out.</summary>
    public static UITextKeys ToWhoDeclined(this UITextKeys message) => message.HasInvitationRunOut() ? UITextKeys.NONE : message;
}
