using Torvane;

namespace Brevant;

/// <summary>A beard begins with the colour of the hair and goes with it, until it is given another.</summary>
public sealed class ColourOfHair : Component
{
    [Authored] private UIBodyPartManager hair = null!;
    [Authored] private UIBodyPartManager beard = null!;

    private int? last;

    protected override void OnFrame()
    {
        var colour = hair.ColorSelectionManager.SelectedUI?.Index;
        var own = beard.ModelSelectionManager.SelectedUI?.Data?.colors.Length > 0 ? beard.ColorSelectionManager.SelectedUI?.Index : null;
        if (own is null)
            last = null;
        else if (colour is { } wanted && last != colour)
        {
            if (last is null || last == own)
                beard.ColorSelectionManager.Select(wanted);
            last = colour;
        }
    }
}
