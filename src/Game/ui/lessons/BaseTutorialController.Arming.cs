/*
 * Adds waiting to the guided lessons, so that the next step starts only once equipment has really
 * changed hands.
 */
using Brevant;

namespace Torvane;

public abstract partial class BaseTutorialController
{
    private const double LongestAnswer = 2;

    /// <summary>Weapons that have to make room stay at hand by themselves.</summary>
    protected Task PutOn(string itemId, Action<bool> then) => OnUseItem(itemId, true, async isWorn =>
    {
        if (isWorn)
        {
            // First the item has to leave the bag, then a frame passes, and only then is it asked
            // whether weapons still move.
            await Soon(() => !IsInBag(itemId));
            await Wait.Frame;
            await Soon(() => !WeaponsAtHand.AreMoving);
        }
        then(isWorn);
    });

    /// <summary>
    /// Wraps around: with two sets, 0 gives 1 and 1 gives 0.
    /// </summary>
    protected static byte FindOtherSet(IPlayerCharacterData player) =>
        (byte)((player.EquipWeaponSet + 1) % GameInstance.Singleton.maxEquipWeaponSet);

    /// <summary>
    /// Returns after LongestAnswer even if nothing came, without telling which it was, so a lesson
    /// can't hang here.
    /// </summary>
    protected async Task Soon(Func<bool> hasCome)
    {
        var latest = Time.Now + LongestAnswer;
        await Wait.Until(() => hasCome() || Time.Now > latest, UntilLeft);
    }
}
