namespace Torvane;

/// <summary>Whether a party can be changed as asked, and which party that is.</summary>
public readonly record struct ValidatePartyRequestResult(bool IsSuccess, UITextKeys GameMessage, int PartyId, PartyData? Party)
{
    public ValidatePartyRequestResult(UITextKeys gameMessage) : this(false, gameMessage, 0, null) { }

    public ValidatePartyRequestResult(int partyId, PartyData? party) : this(true, UITextKeys.NONE, partyId, party) { }

    public static implicit operator ValidatePartyRequestResult(UITextKeys refusal) => new(refusal);
}
