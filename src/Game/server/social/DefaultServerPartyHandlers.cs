using System.Diagnostics.CodeAnalysis;

namespace Torvane;

/// <summary>All parties, while the server runs.</summary>
public partial class DefaultServerPartyHandlers : Component, IServerPartyHandlers
{
    public const int PartyInvitationDuration = 10000;

    public static readonly Dictionary<int, PartyData> Parties = [];
    private static readonly Invitations s_partyInvitations = new(PartyInvitationDuration / 1000f);

    public int PartiesCount => Parties.Count;

    public IEnumerable<PartyData> GetParties() => Parties.Values.ToArray();

    public bool TryGetParty(int partyId, [NotNullWhen(true)] out PartyData? partyData) => Parties.TryGetValue(partyId, out partyData);

    public bool ContainsParty(int partyId) => Parties.ContainsKey(partyId);

    public void SetParty(int partyId, PartyData? partyData)
    {
        if (partyData is not null)
            Parties[partyId] = partyData;
    }

    public void RemoveParty(int partyId) => Parties.Remove(partyId);

    public bool HasPartyInvitation(int partyId, string characterId) => s_partyInvitations.Has(partyId, characterId);

    public void AppendPartyInvitation(int partyId, string characterId) => s_partyInvitations.Append(partyId, characterId);

    public void RemovePartyInvitation(int partyId, string characterId) => s_partyInvitations.Remove(partyId, characterId);

    public void ClearParty()
    {
        Parties.Clear();
        s_partyInvitations.Clear();
    }
}
