/*
 * Keeps the parties by id and the open party invitations in static collections, shared by all
 * instances until ClearParty empties them. AppendPartyInvitation adds a key and starts its timer,
 * and the key goes with RemovePartyInvitation, called either for an answer or by the timer.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

/// <summary>All parties, while the server runs.</summary>
public partial class DefaultServerPartyHandlers : Component, IServerPartyHandlers
{
    public const int PartyInvitationDuration = InvitationTime.Milliseconds;

    public static readonly Dictionary<int, PartyData> Parties = [];
    public static readonly Dictionary<long, PartyData> UpdatingPartyMembers = [];
    public static readonly HashSet<string> PartyInvitations = [];

    private readonly InvitationTime invitationTime = new();

    public int PartiesCount => Parties.Count;

    /// <summary>
    /// Copied first, since removing a party during a walk over the dictionary's own values could
    /// break it off with an exception.
    /// </summary>
    public IEnumerable<PartyData> GetParties() => Parties.Values.ToArray();

    public bool TryGetParty(int partyId, [NotNullWhen(true)] out PartyData? partyData) => Parties.TryGetValue(partyId, out partyData);

    public bool ContainsParty(int partyId) => Parties.ContainsKey(partyId);

    public void SetParty(int partyId, PartyData? partyData)
    {
        // Null leaves an existing party in place.
        if (partyData is not null)
            Parties[partyId] = partyData;
    }

    public void RemoveParty(int partyId) => Parties.Remove(partyId);

    public bool HasPartyInvitation(int partyId, string characterId) => PartyInvitations.Contains(GetPartyInvitationId(partyId, characterId));

    public void AppendPartyInvitation(int partyId, string characterId)
    {
        PartyInvitations.Add(GetPartyInvitationId(partyId, characterId));
        DelayRemovePartyInvitation(partyId, characterId).Forget();
    }

    /// <summary>
    /// Removing a key that is already gone does nothing, so an answer and the timer may both come
    /// here.
    /// </summary>
    public void RemovePartyInvitation(int partyId, string characterId) => PartyInvitations.Remove(GetPartyInvitationId(partyId, characterId));

    public string GetPartyInvitationId(int partyId, string characterId) => $"{partyId}_{characterId}";

    public async Task DelayRemovePartyInvitation(int partyId, string characterId)
    {
        // The timer gets the same key as the set, and the invitation is removed only if Pass
        // returns true.
        if (await invitationTime.Pass(GetPartyInvitationId(partyId, characterId)))
            RemovePartyInvitation(partyId, characterId);
    }

    public void ClearParty()
    {
        Parties.Clear();
        UpdatingPartyMembers.Clear();
        PartyInvitations.Clear();
    }
}
