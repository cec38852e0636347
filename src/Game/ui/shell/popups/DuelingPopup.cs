/*
 * Hands a player character, the countdown and the duel's length to the duel view before showing
 * it.
 */
using Torvane;

namespace Brevant;

/// <summary>Stands over the picture during a duel.</summary>
public partial class DuelingPopup : BaseDialog
{
    public UIDueling uiDueling = null!;

    public void SetData(BasePlayerCharacterEntity playerCharacter, float countDowm, float duration)
    {
        uiDueling.Data = playerCharacter;
        (uiDueling.CountDown, uiDueling.DuelingTime) = (countDowm, duration);
        uiDueling.Show();
    }
}
