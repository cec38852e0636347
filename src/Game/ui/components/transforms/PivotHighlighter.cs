namespace UtilsComponents;

/// <summary>Where an object turns; a colour for whoever arranges the scene.</summary>
public partial class PivotHighlighter : Component
{
    public Colour color = new(0, 1, 0);
}
