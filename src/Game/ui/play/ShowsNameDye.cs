/*
 * Colours an image by the member's name, and looks the colour up again only when that name
 * changes.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>The colour that somebody wears, beside his name.</summary>
public sealed class ShowsNameDye : Component
{
    [Authored] private UISocialCharacter member = null!;
    [Authored] private Image image = null!;

    private string? shown;

    protected override void OnFrame()
    {
        // Compared each frame, as the row may get another member.
        if (shown == member.Data.characterName)
            return;
        shown = member.Data.characterName;
        image.Colour = NameDye.Of(shown);
    }
}
