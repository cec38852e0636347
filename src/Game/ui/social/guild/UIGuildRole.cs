/*
 * Draws one guild role as a selectable entry: its name, its share of experience, and whether it
 * may invite, kick and use the storage. UpdateData reads it all from Data, and each permission is
 * shown both as a localized text and by a group of objects.
 */
namespace Torvane;

/// <summary>A rank and what it may do.</summary>
public partial class UIGuildRole : UISelectionEntry<GuildRoleData>
{
    public UILocaleKeySetting formatKeyRoleName = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyShareExpPercentage = new(UIFormatKeys.UI_FORMAT_SHARE_EXP_PERCENTAGE);
    public TextWrapper? textRoleName;
    public TextWrapper? textCanInvite;
    public TextWrapper? textCanKick;
    public TextWrapper? textCanUseStorage;
    public TextWrapper? textShareExpPercentage;
    /// <summary>
    /// On only while the role has the permission; unlike the texts, there is no group for the
    /// opposite case.
    /// </summary>
    public GameObject[] canInviteObjects = [];
    public GameObject[] canKickObjects = [];
    public GameObject[] canUseStorageObjects = [];

    protected override void UpdateData()
    {
        textRoleName?.Write(formatKeyRoleName, Data.ShownName);
        // Either case has its own text key, so a missing permission is spelled out rather than
        // left blank.
        textCanInvite?.text =
            LanguageManager.GetText((Data.canInvite ? UITextKeys.UI_GUILD_ROLE_CAN_INVITE : UITextKeys.UI_GUILD_ROLE_CANNOT_INVITE).ToString());
        textCanKick?.text = LanguageManager.GetText((Data.canKick ? UITextKeys.UI_GUILD_ROLE_CAN_KICK : UITextKeys.UI_GUILD_ROLE_CANNOT_KICK).ToString());
        textCanUseStorage?.text = LanguageManager.GetText(
            (Data.canUseStorage ? UITextKeys.UI_GUILD_ROLE_CAN_USE_STORAGE : UITextKeys.UI_GUILD_ROLE_CANNOT_USE_STORAGE).ToString());
        textShareExpPercentage?.Write(formatKeyShareExpPercentage, TextFormat.Number(Data.shareExpPercentage, "N0"));
        canInviteObjects.SetActive(Data.canInvite);
        canKickObjects.SetActive(Data.canKick);
        canUseStorageObjects.SetActive(Data.canUseStorage);
    }
}
