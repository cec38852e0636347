/*
 * Lets the player pick another role for one guild member. Show must run first: it stores the
 * member's id and fills the dropdown so that an option's index equals the role number.
 * OnClickSetting sends that index for the stored id, and the callback hides the dialog on success.
 */
using Engine.Net;
using Engine.Widgets;

namespace Torvane;

/// <summary>Gives a member another rank.</summary>
public partial class UIGuildMemberRoleSetting : UIBase
{
    public UILocaleKeySetting formatKeyName = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyLevel = new(UIFormatKeys.UI_FORMAT_LEVEL);
    public TextWrapper? uiTextName;
    public TextWrapper? uiTextLevel;
    public DropdownWrapper? dropdownRoles;

    /// <summary>
    /// Empty until Show sets it; tells OnClickSetting whose role to change.
    /// </summary>
    private string characterId = "";

    public void Show(GuildRoleData[] roles, SocialCharacterData member, byte guildRole)
    {
        Show();
        characterId = member.id;
        var name = string.IsNullOrEmpty(member.characterName) ? LanguageManager.GetUnknowTitle() : Markup.Neutralize(member.characterName);
        uiTextName?.Write(formatKeyName, name);
        uiTextLevel?.Write(formatKeyLevel, TextFormat.Number(member.level, "N0"));
        if (dropdownRoles is null)
            return;
        // The leader's rank can't be given away here; its place keeps the others at theirs.
        dropdownRoles.options =
        [
            new(LanguageManager.GetText(UITextKeys.UI_LABEL_NONE.ToString())),
            .. roles.Skip(1).Select(role => new DropdownWrapper.OptionData(role.ShownName)),
        ];
        // Set after the options, since it is an index into them: with three roles the options are
        // none, roles[1] and roles[2], so guildRole 2 selects roles[2].
        dropdownRoles.value = guildRole;
    }

    public void OnClickSetting()
    {
        // A missing dropdown counts as 0, the place of the none entry.
        var role = (byte)(dropdownRoles?.value ?? 0);
        if (role == GuildData.LeaderRole)
            UISceneGlobal.Singleton?.ShowErrorDialog(UITextKeys.UI_ERROR_INVALID_GUILD_ROLE);
        else
            GameInstance.ClientGuildHandlers?.RequestChangeMemberGuildRole(new() { memberId = characterId, guildRole = role }, ChangeMemberGuildRoleCallback);
    }

    public void ChangeMemberGuildRoleCallback(ResponseContext requestHandler, ResponseCode responseCode, ResponseChangeMemberGuildRoleMessage response)
    {
        ClientGuildActions.ResponseChangeMemberGuildRole(requestHandler, responseCode, response);
        if (responseCode == ResponseCode.Success && this.Exists())
            Hide();
    }
}
