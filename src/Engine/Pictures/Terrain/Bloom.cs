namespace Engine.Pictures;

/// <summary>A kind of small flower that stands in meadows.</summary>
public sealed class Bloom
{
    public Colour petals = Colour.Parse("#f4f1e6");
    public Colour heart = Colour.Parse("#d9a02c");

    /// <summary>Metres.</summary>
    public float height = 0.3f;
    public float size = 0.035f;

    /// <summary>How much higher than wide its head is: 1 for a daisy, more for what flowers all along its stem.</summary>
    public float length = 1;

    /// <summary>How far its petals stand up: 0 for a daisy, 1 for a poppy.</summary>
    public float cup = 0.2f;
}
