/*
 * Writes the player's user gold, total gold and cash anew on each frame, straight from the playing
 * character, so there is no event to follow. Without a character the numbers are 0.
 */
namespace Torvane;

/// <summary>What belongs to the player rather than to one of his characters.</summary>
public partial class UIUserCurrencies : UIBase
{
    public UILocaleKeySetting formatKeyUserGold = new(UIFormatKeys.UI_FORMAT_GOLD);
    public UILocaleKeySetting formatKeyTotalGold = new(UIFormatKeys.UI_FORMAT_GOLD);
    public UILocaleKeySetting formatKeyUserCash = new(UIFormatKeys.UI_FORMAT_CASH);
    public TextWrapper? uiTextUserGold;
    public TextWrapper? uiTextTotalGold;
    public TextWrapper? uiTextUserCash;

    private readonly ShownNumber shownUserGold = new();
    private readonly ShownNumber shownTotalGold = new();
    private readonly ShownNumber shownUserCash = new();

    protected override void OnFrame()
    {
        var character = GameInstance.PlayingCharacter;
        shownUserGold.Write(uiTextUserGold, formatKeyUserGold, character?.UserGold ?? 0);
        // Adds in long, so that the total may pass the range of an int: 2,000,000,000 and
        // 1,000,000,000 give 3,000,000,000.
        shownTotalGold.Write(uiTextTotalGold, formatKeyTotalGold, (long)(character?.UserGold ?? 0) + (character?.Gold ?? 0));
        shownUserCash.Write(uiTextUserCash, formatKeyUserCash, character?.UserCash ?? 0);
    }
}
