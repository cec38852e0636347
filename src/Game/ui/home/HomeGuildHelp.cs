/*
 * Runs one button through the stages of the guild's help. OnFrame shows it only while a room is
 * being built and the player has a guild, and rewrites its text when the number of helpers or the
 * language changes. Press either sends a new request for help or, if there is one, asks the server
 * for its result. Refusals come back through TellRefusal.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>While something is being built: asks the guild to help, tells how many have, and ends the work with their help.</summary>
public sealed class HomeGuildHelp : Component
{
    [Authored] private Button button = null!;
    [Authored] private TextWrapper text = null!;

    /// <summary>
    /// Helped is null while there is no request. It starts at -1, which no count can equal, so the
    /// first comparison always leads to writing the text.
    /// </summary>
    private (int? Helped, string? Language) shown = (-1, null);

    protected override void OnCreated()
    {
        button.onClick.Add(Press);
        button.GameObject.SetActive(false);
        ClientGuildActions.OnGetRequestItemFromGuild += TellRefusal;
    }

    /// <summary>
    /// The event is static and would go on calling TellRefusal after this component has gone.
    /// </summary>
    protected override void OnDestroyed() => ClientGuildActions.OnGetRequestItemFromGuild -= TellRefusal;

    protected override void OnFrame()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player)
            return;
        button.GameObject.SetActive(player is { BuildRoomId: not 0, GuildId: not 0 });
        if (!button.GameObject.ActiveSelf)
            return;
        var request = Find(player);
        var now = (request?.PlayerHelpList.Count, LanguageManager.CurrentLanguageKey);
        if (shown == now)
            return;
        shown = now;
        var enough = GameInstance.Singleton.SocialSystemSetting.RequestItemHelpCountToSuccess;
        // No request yet, enough help, or still waiting, in the order of the keys.
        var key = request is null ? "TEXT_ASK_BUILDERS" : request.IsFulfilled ? "TEXT_GUILD_BUILDS" : "TEXT_GUILD_HELPS";
        text.text = TextFormat.Format(LocalizeManager.Instance.GetText(key), request?.PlayerHelpList.Count ?? 0, enough);
        // An empty reason leaves the button free to ask or to finish; while help is still coming,
        // its own text is the reason.
        button.Allow(request is null or { IsFulfilled: true } ? "" : text.text, Reason.Hint);
    }

    private static GuildRequestHelpData? Find(BasePlayerCharacterEntity player)
    {
        foreach (var request in player.RequestHelpList)
        {
            // The first request for building counts, and other kinds of help are passed over.
            if (request.GuildHelpType == GuildHelpType.Build)
                return request;
        }
        return null;
    }

    private static void TellRefusal(string error, int requestId)
    {
        // An empty error is no refusal and shows nothing.
        if (error.Length > 0)
            UIManager.Instance?.AlertPopup("", error, null);
    }

    private static void Press()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player)
            return;
        if (Find(player) is { } request)
            player.CallServerGetRequestItemFromGuild(request.RequestId);
        else
            player.CallServerRequestHelp(new GuildRequestHelpData { GuildHelpType = GuildHelpType.Build });
    }
}
