using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Beside a name that is being chosen: the colour that its bearer will wear. Else his clothes would seem to change by themselves.</summary>
public sealed class ColourOfName : Component
{
    [Authored] private InputFieldWrapper field = null!;
    [Authored] private GameObject note = null!;
    [Authored] private Image dye = null!;

    private string? shown;

    protected override void OnFrame()
    {
        var name = field.text;
        if (shown == name)
            return;
        shown = name;
        var trimmed = name.Trim();
        note.SetActive(trimmed.Length > 0);
        dye.Colour = NameDye.Of(trimmed);
    }
}
