using Engine.Net;

namespace Torvane;

// Whatever the player may not do, its button doesn't answer. The server decides again.
public partial class UIGuild
{
    public UIGuildMessageUpdater GuildMessageUpdater
    {
        get
        {
            field ??= GetOrAdd<UIGuildMessageUpdater>();
            field.inputField = inputFieldMessage;
            return field;
        }
    }

    public UIGuildMessage2Updater GuildMessage2Updater
    {
        get
        {
            field ??= GetOrAdd<UIGuildMessage2Updater>();
            field.inputField = inputFieldMessage2;
            return field;
        }
    }

    public UIGuildAutoAcceptRequestUpdater GuildAutoAcceptRequestUpdater
    {
        get
        {
            field ??= GetOrAdd<UIGuildAutoAcceptRequestUpdater>();
            field.toggle = toggleAutoAcceptRequests;
            return field;
        }
    }

    public UIGuildIconUpdater GuildIconUpdater
    {
        get
        {
            field ??= GetOrAdd<UIGuildIconUpdater>();
            field.uiGuildIcon = uiGuildIcon;
            return field;
        }
    }

    public void OnClickCreateGuild()
    {
        if (currentSocialId <= 0)
            uiGuildCreate?.Show();
    }

    public void OnClickLeaveGuild() => SocialRequests.Warn(UITextKeys.UI_GUILD_LEAVE, UITextKeys.UI_GUILD_LEAVE_DESCRIPTION, "", () =>
        GameInstance.ClientGuildHandlers?.RequestLeaveGuild(LeaveGuildCallback));

    public void OnClickChangeLeader()
    {
        if (!OwningCharacterIsLeader() || MemberSelectionManager.SelectedUI is not { } selected)
            return;
        var member = selected.Data;
        SocialRequests.Warn(UITextKeys.UI_GUILD_CHANGE_LEADER, UITextKeys.UI_GUILD_CHANGE_LEADER_DESCRIPTION, member.characterName, () =>
            GameInstance.ClientGuildHandlers?.RequestChangeGuildLeader(new() { memberId = member.id }, ChangeGuildLeaderCallback));
    }

    public void LeaveGuildCallback(ResponseContext requestHandler, ResponseCode responseCode, ResponseLeaveGuildMessage response) =>
        ClientGuildActions.ResponseLeaveGuild(requestHandler, responseCode, response);

    public void ChangeGuildLeaderCallback(ResponseContext requestHandler, ResponseCode responseCode, ResponseChangeGuildLeaderMessage response) =>
        ClientGuildActions.ResponseChangeGuildLeader(requestHandler, responseCode, response);

    public void OnClickSetRole()
    {
        if (!OwningCharacterIsLeader() || RoleSelectionManager.SelectedUI is not { } selected)
            return;
        var role = (byte)RoleSelectionManager.IndexOf(selected);
        uiGuildRoleSetting?.Show(role, Guild!.GetRole(role));
    }

    public void OnClickSetMemberRole()
    {
        if (OwningCharacterIsLeader() && MemberSelectionManager.SelectedUI is UIGuildCharacter selected)
            uiGuildMemberRoleSetting?.Show([.. Guild!.roles], selected.Data, selected.GuildRole);
    }

    public void OnClickSetGuildMessage()
    {
        if (OwningCharacterIsLeader())
            GuildMessageUpdater.UpdateData();
    }

    public void OnClickSetGuildMessage2()
    {
        if (OwningCharacterIsLeader())
            GuildMessage2Updater.UpdateData();
    }

    public void OnClickSetGuildIcon()
    {
        if (OwningCharacterIsLeader())
            GuildIconUpdater.UpdateData();
    }
}
