namespace Engine.Widgets;

/// <summary>What a widget's graphic is tinted with in each state.</summary>
public sealed class StateColours
{
    public Colour normal = Colour.White;
    public Colour highlighted = new(1.25f, 1.25f, 1.25f);
    public Colour pressed = new(0.8f, 0.8f, 0.8f);
    public Colour selected = new(1.25f, 1.25f, 1.25f);
    public Colour disabled = new(1, 1, 1, 0.4f);

    /// <summary>Seconds from one to the next.</summary>
    public float fade = 0.08f;
}
