namespace Torvane;

/// <summary>A text on the screen, whatever shows it.</summary>
public partial class TextWrapper : Component
{
    public virtual string text { get; set; } = "";
}
