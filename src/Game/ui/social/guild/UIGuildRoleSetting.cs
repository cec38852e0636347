/*
 * Edits one guild role's name, permissions and experience share. Show must run before
 * OnClickSetting, as it stores the role number and the former name that the click relies on. The
 * click checks the name and the share, builds a new GuildRoleData and sends it; the callback hides
 * the dialog on success.
 */
using Engine.Net;
using Engine.Widgets;

namespace Torvane;

/// <summary>Renames a rank and changes what it may do.</summary>
public partial class UIGuildRoleSetting : UIBase
{
    public InputFieldWrapper? inputFieldRoleName;
    public Toggle? toggleCanInvite;
    public Toggle? toggleCanKick;
    public Toggle? toggleCanUseStorage;
    public InputFieldWrapper? inputFieldShareExpPercentage;

    private byte guildRole;
    /// <summary>
    /// Kept as stored, before translation, so that an unchanged name can be sent back in that form.
    /// </summary>
    private string formerName = "";

    public void Show(byte guildRole, GuildRoleData guildRoleData)
    {
        Show();
        (this.guildRole, formerName) = (guildRole, guildRoleData.roleName ?? "");
        if (inputFieldRoleName is not null)
        {
            inputFieldRoleName.contentType = ContentType.Standard;
            inputFieldRoleName.text = LanguageManager.Translate(formerName);
        }
        toggleCanInvite?.IsOn = guildRoleData.canInvite;
        toggleCanKick?.IsOn = guildRoleData.canKick;
        toggleCanUseStorage?.IsOn = guildRoleData.canUseStorage;
        if (inputFieldShareExpPercentage is null)
            return;
        inputFieldShareExpPercentage.contentType = ContentType.IntegerNumber;
        inputFieldShareExpPercentage.text = TextFormat.Number(guildRoleData.shareExpPercentage, "N0");
    }

    public void OnClickSetting()
    {
        if (string.IsNullOrEmpty(inputFieldRoleName?.text))
        {
            UISceneGlobal.Singleton?.ShowErrorDialog(UITextKeys.UI_ERROR_GUILD_ROLE_NAME_TOO_SHORT);
            return;
        }
        // Fails on empty text, on a missing field and on numbers outside 0 to 255, so 300 gets the
        // not-a-number error too.
        if (!byte.TryParse(inputFieldShareExpPercentage?.text, out var share))
        {
            UISceneGlobal.Singleton?.ShowErrorDialog(UITextKeys.UI_ERROR_GUILD_ROLE_SHARE_EXP_NOT_NUMBER);
            return;
        }
        // The field shows the translated name. If it still matches, the former name is sent, so a
        // language key isn't replaced by its translation into one language. The share is capped:
        // with a maximum of 20, an entered 50 is sent as 20.
        var role = new GuildRoleData
        {
            roleName = inputFieldRoleName.text == LanguageManager.Translate(formerName) ? formerName : inputFieldRoleName.text,
            canInvite = toggleCanInvite is { IsOn: true },
            canKick = toggleCanKick is { IsOn: true },
            canUseStorage = toggleCanUseStorage is { IsOn: true },
            shareExpPercentage = Math.Min(share, GameInstance.Singleton.SocialSystemSetting.MaxShareExpPercentage),
        };
        GameInstance.ClientGuildHandlers?.RequestChangeGuildRole(new() { guildRole = guildRole, guildRoleData = role }, ChangeGuildRoleCallback);
    }

    public void ChangeGuildRoleCallback(ResponseContext requestHandler, ResponseCode responseCode, ResponseChangeGuildRoleMessage response)
    {
        ClientGuildActions.ResponseChangeGuildRole(requestHandler, responseCode, response);
        if (responseCode == ResponseCode.Success && this.Exists())
            Hide();
    }
}
