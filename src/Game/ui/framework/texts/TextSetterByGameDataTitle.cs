/*
 * Writes the title of its game data when the language changes; after setting other data, call
 * UpdateUI.
 */
namespace Torvane;

public partial class TextSetterByGameDataTitle : LanguageFollower
{
    public BaseGameData? gameData;
    public TextWrapper? textWrapper;

    public void UpdateUI() => textWrapper?.text = gameData?.Title ?? "";

    protected override void Write() => UpdateUI();
}
