/*
 * Presses one random fight key at a time, and Rest lets go of them all when the fight ends.
 */
using Engine.Devices;

namespace Play;

// Somebody who has found out that keys do something.
internal sealed partial class Fighter
{
    private const double BetweenKeys = 0.15;

    private static readonly Key[] keysOfFight = [Key.V, Key.Digit1, Key.Digit2, Key.Digit3, Key.Digit4, Key.Space];

    private Key pressed;
    private double pressesAgainAt;

    private void PressBlindly()
    {
        // The key goes up on the very next call, before the wait is checked, so BetweenKeys spaces
        // the presses but doesn't lengthen them.
        Keyboard.Set(pressed, false);
        if (Time.Now < pressesAgainAt)
            return;
        pressesAgainAt = Time.Now + BetweenKeys;
        pressed = keysOfFight[SharedRandom.Range(0, keysOfFight.Length)];
        Keyboard.Set(pressed, true);
    }
}
