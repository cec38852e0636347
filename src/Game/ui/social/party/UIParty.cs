/*
 * Shows the party's members and sharing rules, and sends what the player wants done with it. An
 * update from the server only marks the page stale; the drawing then reads the party afresh from
 * GameInstance. Founding a party and changing its rules are left to two pages of their own, which
 * are hidden along with this one. Leaving and handing over the lead first go through a warning.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>The player's party. It is drawn anew whenever the server tells of it.</summary>
public partial class UIParty : UISocialGroup<UISocialCharacter>
{
    public Toggle? toggleShareExp;
    public Toggle? toggleShareItem;
    public UIPartyCreate? uiPartyCreate;
    public UIPartySetting? uiPartySetting;

    public PartyData? Party => GameInstance.JoinedParty;

    /// <summary>
    /// 0 means no party, which is why the checks on currentSocialId take only numbers above 0 for
    /// one.
    /// </summary>
    public override int GetSocialId() => GameInstance.PlayingCharacter?.PartyId ?? 0;

    public override int GetMaxMemberAmount() => Party?.MaxMember() ?? 0;

    public override bool IsLeader(string characterId) => Party?.IsLeader(characterId) == true;

    public override bool CanKick(string characterId) => Party?.CanKick(characterId) == true;

    public override void UpdateUIs()
    {
        // Tells a leader something else than a member, who can't change the rules.
        var why = OwningCharacterIsLeader() ? "TEXT_SHARED_NEARBY" : "TEXT_LEADER_SHARES";
        Show(toggleShareExp, Party is { shareExp: true }, why);
        Show(toggleShareItem, Party is { shareItem: true }, why);
        // He may have joined one, or lost his, while he was choosing.
        if (currentSocialId > 0)
            uiPartyCreate?.Hide();
        else
            uiPartySetting?.Hide();
        base.UpdateUIs();
    }

    public void UpdatePartyUIs(UpdatePartyMessage.UpdateType updateType, PartyData? party)
    {
        if (party is null)
            return;
        // Only the order of the members is worked out here; the update type plays no part.
        party.GetSortedMembers(out var members);
        ShowMembers(members);
    }

    public void OnClickCreateParty()
    {
        // Both toggles begin switched off. Whoever is in a party already can't found another from
        // here.
        if (currentSocialId < 1)
            uiPartyCreate?.Show(false, false);
    }

    public void OnClickSettingParty()
    {
        // The page opens with the rules in force, so confirming it untouched changes nothing.
        if (OwningCharacterIsLeader())
            uiPartySetting?.Show(Party!.shareExp, Party.shareItem);
    }

    public void OnClickChangeLeader()
    {
        if (!OwningCharacterIsLeader() || MemberSelectionManager.SelectedUI is not { } selected)
            return;
        // Taken at the click, so that the request goes to the one named in the warning even if
        // another row is selected meanwhile.
        var member = selected.Data;
        SocialRequests.Warn(UITextKeys.UI_PARTY_CHANGE_LEADER, UITextKeys.UI_PARTY_CHANGE_LEADER_DESCRIPTION, member.characterName, () =>
            GameInstance.ClientPartyHandlers?.RequestChangePartyLeader(new() { memberId = member.id }, ClientPartyActions.ResponseChangePartyLeader));
    }

    public void OnClickLeaveParty() => SocialRequests.Warn(UITextKeys.UI_PARTY_LEAVE, UITextKeys.UI_PARTY_LEAVE_DESCRIPTION, "", () =>
        GameInstance.ClientPartyHandlers?.RequestLeaveParty(ClientPartyActions.ResponseLeaveParty));

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ShowGroup();
        ClientPartyActions.onNotifyPartyUpdated += OnPartyChanged;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        uiPartyCreate?.Hide();
        uiPartySetting?.Hide();
        ClientPartyActions.onNotifyPartyUpdated -= OnPartyChanged;
    }

    protected override void ShowGroup() => UpdatePartyUIs(UpdatePartyMessage.UpdateType.Create, Party);

    /// <summary>
    /// Both arguments can be ignored, as Party is read anew when the page is drawn.
    /// </summary>
    private void OnPartyChanged(UpdatePartyMessage.UpdateType updateType, PartyData? party) => MarkStale();

    private static void Show(Toggle? toggle, bool isOn, string why)
    {
        // Disallowed for everybody, the leader too: these toggles only display the rules, and he
        // changes them through uiPartySetting. The reason is given as a hint.
        toggle?.AllowIf(false, why, Reason.Hint);
        toggle?.IsOn = isOn;
    }
}
