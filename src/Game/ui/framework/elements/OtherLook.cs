/*
 * Holds a second look for a picture, a button and some signs, and exchanges it with the visible
 * one whenever IsOn changes. The fields hold whichever look is not on screen.
 */
using Engine.Pictures;
using Engine.Widgets;

namespace Brevant;

/// <summary>What a button looks like in another role.</summary>
public sealed class OtherLook : Component
{
    [Authored] private Image ground = null!;
    [Authored] private Sprite? sprite;
    [Authored] private Colour groundColour;
    [Authored] private Button? button;
    [Authored] private StateColours colours = new();
    [Authored] private Graphic[] signs = [];
    [Authored] private Colour signColour;

    private Colour[]? signColours;
    private bool isOn;

    public bool IsOn
    {
        get => isOn;
        set
        {
            // A second exchange would undo the first, so setting the same value again must change
            // nothing.
            if (isOn == value)
                return;
            isOn = value;
            // One slot for each sign, as their own colours may differ and have to come back
            // separately.
            signColours ??= Array.ConvertAll(signs, _ => signColour);
            // The look that isn't seen is kept in its place.
            (ground.Sprite, sprite) = (sprite, ground.Sprite);
            (ground.Colour, groundColour) = (groundColour, ground.Colour);
            if (button is not null)
                (button.Colours, colours) = (colours, button.Colours);
            for (var i = 0; i < signs.Length; i++)
                (signs[i].Colour, signColours[i]) = (signColours[i], signs[i].Colour);
        }
    }
}
