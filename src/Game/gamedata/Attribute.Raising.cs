/*
 * Tells whether an attribute may be raised further. The limit is checked before the stat points,
 * so its message wins when both stand in the way.
 */
namespace Torvane;

public partial class Attribute
{
    /// <param name="amount">What the character has now.</param>
    public bool CanIncreaseAmount(IPlayerCharacterData? character, int amount, out UITextKeys gameMessage, bool checkStatPoint = true)
    {
        gameMessage = UITextKeys.NONE;
        // Here the message stays NONE although the answer is false.
        if (!character.Exists())
            return false;
        // With a limit of 10, 9 may still rise and 10 may not.
        if (maxAmount > 0 && amount >= maxAmount)
            gameMessage = UITextKeys.UI_ERROR_ATTRIBUTE_REACHED_MAX_AMOUNT;
        else if (checkStatPoint && character.StatPoint <= 0)
            gameMessage = UITextKeys.UI_ERROR_NOT_ENOUGH_STAT_POINT;
        return gameMessage == UITextKeys.NONE;
    }
}
