/*
 * Compares the party's id and item rule with what was last told, at each party update, and writes
 * a system message to the chat if they differ.
 */
using Torvane;

namespace Brevant;

/// <summary>Says in the chat whom finds are for, as soon as a party is two, and whenever its leader changes that.</summary>
public sealed class FindsNews : Component
{
    /// <summary>
    /// Null while there is no party of at least two, so the rule is told again when the next one
    /// forms.
    /// </summary>
    private (int Party, bool AreShared)? told;

    protected override void OnEnabled()
    {
        // Taken as told already: only what changes from here on is news.
        told = Find(GameInstance.JoinedParty);
        ClientPartyActions.onNotifyPartyUpdated += Tell;
    }

    protected override void OnDisabled() => ClientPartyActions.onNotifyPartyUpdated -= Tell;

    private static (int, bool)? Find(PartyData? party) => party?.CountMember() > 1 ? (party.id, party.shareItem) : null;

    private void Tell(UpdatePartyMessage.UpdateType type, PartyData? party)
    {
        var now = Find(party);
        // From (7, true) to (7, false) the leader has changed the rule; a mere third member leaves
        // the pair equal.
        if (now == told)
            return;
        told = now;
        if (told is { } rule)
            ClientGenericActions.ClientReceiveChatMessage(new()
            {
                channel = ChatChannel.System,
                message = LocalizeManager.Instance.GetText(rule.AreShared ? "TEXT_FINDS_ARE_SHARED" : "TEXT_FINDS_ARE_EARNED"),
                timestamp = Time.Provider.GetUtcNow().ToUnixTimeMilliseconds(),
            });
    }
}
