/*
 * Writes the description of its game data when the language changes; after setting other data,
 * call UpdateUI.
 */
namespace Torvane;

public partial class TextSetterByGameDataDescription : LanguageFollower
{
    public BaseGameData? gameData;
    public TextWrapper? textWrapper;

    public void UpdateUI() => textWrapper?.text = gameData?.Description ?? "";

    protected override void Write() => UpdateUI();
}
