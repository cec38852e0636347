/*
 * Keeps parties by their id, and invitations by party id and character id together.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

/// <summary>The parties with members on this server, and who is invited.</summary>
public partial interface IServerPartyHandlers
{
    int PartiesCount { get; }

    IEnumerable<PartyData> GetParties();

    /// <summary>
    /// Read partyData only after true; it may be null otherwise.
    /// </summary>
    bool TryGetParty(int partyId, [NotNullWhen(true)] out PartyData? partyData);

    bool ContainsParty(int partyId);

    /// <summary>
    /// Null is allowed for partyData, so an implementation has to cope with it.
    /// </summary>
    void SetParty(int partyId, PartyData? partyData);

    void RemoveParty(int partyId);

    bool HasPartyInvitation(int partyId, string characterId);

    void AppendPartyInvitation(int partyId, string characterId);

    void RemovePartyInvitation(int partyId, string characterId);

    void ClearParty();
}
