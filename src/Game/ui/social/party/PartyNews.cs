/*
 * Follows the player's party and reports changes in the chat. Tell handles each update: it
 * compares the party with the remembered state, then remembers the new one, then tells the rules
 * this hero hasn't heard yet. Apart from that, OnFrame looks about once a second for a member who
 * stays too far away, and gives that hint once per hero. What a hero has heard is kept in
 * Preferences under his id, so it outlasts this component.
 */
using Engine.Storage;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Says in the chat what a party is good for, and what has become of it: whom finds and experience are for, who leads it and who has left it.
/// Each map tells the party anew, but a hero hears only what he hasn't heard before.
/// </summary>
public sealed class PartyNews : Component
{
    private const double BetweenLooks = 1;
    private const double TimeToComeBack = 8;

    private readonly Dictionary<string, string> members = []; // names, as whoever is gone can't be asked
    /// <summary>
    /// The party as of the last update, against which TellChanges compares; (0, "", false) stands
    /// for none.
    /// </summary>
    private (int Id, string Leader, bool SharesExp) known;
    /// <summary>
    /// When a look last found no reason for the hint. It stands still while a friend is far, so the
    /// difference from now is how long he has been away without a break.
    /// </summary>
    private double farSince;
    private double nextLook;

    protected override void OnEnabled()
    {
        // Without this the first update would have nothing to be compared with.
        Remember(GameInstance.JoinedParty);
        ClientPartyActions.onNotifyPartyUpdated += Tell;
    }

    protected override void OnDisabled() => ClientPartyActions.onNotifyPartyUpdated -= Tell;

    // Who only fetches something comes back before it matters.
    protected override void OnFrame()
    {
        if (Time.UnscaledNow < nextLook)
            return;
        nextLook = Time.UnscaledNow + BetweenLooks;
        // One look that finds nobody far, or a hint already given, starts the wait anew. With the
        // last such look at 20 s, the hint can come at the first look after 28 s; if MayTell
        // forbids it then, the wait isn't lost and a later look tells.
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists() || IsKnown(player, "FriendTooFar") || FindFarFriend(player) is not { } friend)
            farSince = Time.UnscaledNow;
        else if (Time.UnscaledNow - farSince > TimeToComeBack && Unasked.MayTell)
        {
            // Marked before it is shown, so that the next look finds it known.
            Learn(player, "FriendTooFar");
            ClientGenericActions.Note(TextFormat.Format(
                LocalizeManager.Instance.GetText("TEXT_FRIEND_TOO_FAR"), Markup.Neutralize(friend.CharacterName), FindReach()));
        }
    }

    // Without a quest there is nothing that could count.
    private static BasePlayerCharacterEntity? FindFarFriend(BasePlayerCharacterEntity player)
    {
        if (GameInstance.JoinedParty is not { } party || !HasOpenQuest(player))
            return null;
        foreach (var id in party.members.Keys)
        {
            // A member whose character isn't subscribed here can't be measured and is passed over,
            // however far he may be.
            if (id != player.Id
                && GameInstance.ClientCharacterHandlers?.TryGetSubscribedPlayerCharacterById(id, out var found) == true
                && found is BasePlayerCharacterEntity friend && friend.Exists() && !player.IsBeside(friend, FindReach()))
                return friend;
        }
        return null;
    }

    private static bool HasOpenQuest(BasePlayerCharacterEntity player)
    {
        for (var i = 0; i < player.Quests.Count; i++)
        {
            if (!player.Quests[i].isComplete)
                return true;
        }
        return false;
    }

    /// <summary>
    /// A key that was never set reads as 0 and so counts as not known.
    /// </summary>
    private static bool IsKnown(IPlayerCharacterData player, string what) => Preferences.GetInt(what + player.Id) > 0;

    private static void Learn(IPlayerCharacterData player, string what) => Preferences.SetInt(what + player.Id, 1);

    private void Tell(UpdatePartyMessage.UpdateType type, PartyData? party)
    {
        // The members of one that is new here are told one after the other.
        if (members.Count > 1 && type != UpdatePartyMessage.UpdateType.Create)
            TellChanges(party);
        Remember(party);
        // Null compares as false here, so no rules are told without a party or to someone alone in
        // one.
        if (party?.CountMember() > 1 && GameInstance.PlayingCharacter is { } player)
            TellRules(party, player);
    }

    private static void TellRules(PartyData party, IPlayerCharacterData player)
    {
        if (party.shareExp && !IsKnown(player, "BetterTogether"))
        {
            Learn(player, "BetterTogether");
            Say("TEXT_BETTER_TOGETHER", TextFormat.Format("{0}", FindReach()));
        }
        // The text key itself is stored as the last rule told. Unlike the hint above, this one is
        // told again whenever the rule differs from that, also in another party.
        var (key, rule) = ("WhoseFinds" + player.Id, party.shareItem ? "TEXT_FINDS_ARE_SHARED" : "TEXT_FINDS_ARE_EARNED");
        if (Preferences.GetString(key) == rule)
            return;
        Preferences.SetString(key, rule);
        Say(rule);
    }

    private void TellChanges(PartyData? party)
    {
        // True as well if the party is null, since null differs from any number. Past this block
        // it is the same party as before.
        if (party?.id != known.Id)
        {
            Say("TEXT_OUT_OF_PARTY");
            return;
        }
        // Goes through the remembered members, as those who left are no longer in the party; their
        // names are still here.
        foreach (var (id, name) in members)
        {
            if (!party.IsMember(id))
                Say("TEXT_LEFT_PARTY", name);
        }
        // Whoever leads now is named from the remembered members too; one who wasn't among them
        // gets an empty name.
        if (party.leaderId == GameInstance.PlayingCharacter?.Id && party.leaderId != known.Leader)
            Say("TEXT_YOU_LEAD_PARTY");
        else if (party.leaderId != known.Leader)
            Say("TEXT_LEADS_PARTY", members.GetValueOrDefault(party.leaderId, ""));
        if (party.shareExp != known.SharesExp)
            Say(party.shareExp ? "TEXT_EXP_IS_SHARED" : "TEXT_EXP_IS_EARNED");
    }

    private void Remember(PartyData? party)
    {
        // Emptied first, so that those who left don't stay and get reported again at the next
        // update.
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
