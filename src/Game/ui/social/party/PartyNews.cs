using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Says in the chat what a party is good for, and what has become of it: whom finds and experience are for, who leads it and who has left it.</summary>
public sealed class PartyNews : Component
{
    private readonly Dictionary<string, string> members = []; // names, as whoever is gone can't be asked
    private (int Id, string Leader, bool SharesExp) known;
    private (int Party, bool AreShared)? finds;

    protected override void OnEnabled()
    {
        Remember(GameInstance.JoinedParty);
        finds = FindRule(GameInstance.JoinedParty);
        ClientPartyActions.onNotifyPartyUpdated += Tell;
    }

    protected override void OnDisabled() => ClientPartyActions.onNotifyPartyUpdated -= Tell;

    private static (int Party, bool AreShared)? FindRule(PartyData? party) => party?.CountMember() > 1 ? (party.id, party.shareItem) : null;

    private void Tell(UpdatePartyMessage.UpdateType type, PartyData? party)
    {
        // The members of one that is new here are told one after the other.
        if (members.Count > 1 && type != UpdatePartyMessage.UpdateType.Create)
            TellChanges(party);
        Remember(party);
        var now = FindRule(party);
        if (now?.Party != finds?.Party && party is { shareExp: true } && now is not null)
            Say("TEXT_BETTER_TOGETHER", TextFormat.Format("{0}", FindReach()));
        if (now != finds && now is { } rule)
            Say(rule.AreShared ? "TEXT_FINDS_ARE_SHARED" : "TEXT_FINDS_ARE_EARNED");
        finds = now;
    }

    private void TellChanges(PartyData? party)
    {
        if (party?.id != known.Id)
        {
            Say("TEXT_OUT_OF_PARTY");
            return;
        }
        foreach (var (id, name) in members)
        {
            if (!party.IsMember(id))
                Say("TEXT_LEFT_PARTY", name);
        }
        if (party.leaderId == GameInstance.PlayingCharacter?.Id && party.leaderId != known.Leader)
            Say("TEXT_YOU_LEAD_PARTY");
        else if (party.leaderId != known.Leader)
            Say("TEXT_LEADS_PARTY", members.GetValueOrDefault(party.leaderId, ""));
        if (party.shareExp != known.SharesExp)
            Say(party.shareExp ? "TEXT_EXP_IS_SHARED" : "TEXT_EXP_IS_EARNED");
    }

    private void Remember(PartyData? party)
    {
        members.Clear();
        known = (party?.id ?? 0, party?.leaderId ?? "", party is { shareExp: true });
        if (party is null)
            return;
        foreach (var (id, member) in party.members)
            members[id] = member.characterName ?? "";
    }

    // Within it both count.
    private static int FindReach() => (int)Math.Min(GameInstance.Singleton.partyShareExpDistance, GameInstance.Singleton.partyShareItemDistance);

    private static void Say(string key, string name = "") =>
        ClientGenericActions.Record(TextFormat.Format(LocalizeManager.Instance.GetText(key), Markup.Neutralize(name)));
}
