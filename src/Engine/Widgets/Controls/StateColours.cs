namespace Engine.Widgets;

/// <summary>What a widget's graphic is tinted with in each state. What is off is pale, wherever it stands.</summary>
public sealed class StateColours
{
    public Colour normal = Colour.White;
    public Colour highlighted = new(1.09f, 1.09f, 1.09f);
    public Colour pressed = new(0.8f, 0.8f, 0.8f);
    public Colour selected = new(1.09f, 1.09f, 1.09f);

    /// <summary>Seconds from one to the next.</summary>
    public float fade = 0.08f;
}
