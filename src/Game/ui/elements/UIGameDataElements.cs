using Engine.Widgets;

namespace Torvane;

/// <summary>Title, description and icon of anything that the game defines. Rows and panels hold one.</summary>
public partial class UIGameDataElements
{
    public UILocaleKeySetting formatKeyTitle = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyDescription = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public TextWrapper? uiTextTitle;
    public TextWrapper? uiTextDescription;
    public Image? imageIcon;

    public void Update(BaseGameData? gameData) =>
        Write(gameData, formatKeyTitle, formatKeyDescription, uiTextTitle, uiTextDescription, imageIcon);

    /// <summary>For entries that have the same five settings themselves.</summary>
    internal static void Write(
        BaseGameData? gameData,
        in UILocaleKeySetting formatKeyTitle,
        in UILocaleKeySetting formatKeyDescription,
        TextWrapper? uiTextTitle,
        TextWrapper? uiTextDescription,
        Image? imageIcon
    )
    {
        uiTextTitle?.Write(formatKeyTitle, gameData?.Title ?? LanguageManager.GetUnknowTitle());
        uiTextDescription?.Write(formatKeyDescription, gameData?.Description ?? LanguageManager.GetUnknowDescription());
        imageIcon.ShowIcon(gameData?.Icon);
    }
}
