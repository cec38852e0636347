namespace Torvane;

internal static class GuildDialogs
{
    /// <summary>For what needn't be asked of the server.</summary>
    public static void Refuse(UITextKeys error) => UISceneGlobal.Singleton?.ShowMessageDialog(
        LanguageManager.GetText(UITextKeys.UI_LABEL_ERROR.ToString()), LanguageManager.GetText(error.ToString()));
}
