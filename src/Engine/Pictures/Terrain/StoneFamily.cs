namespace Engine.Pictures;

/// <summary>Stones that lie together: a large one, two of middling size and what has broken off, all leaning the same way. Equal ones would be a heap of potatoes.</summary>
internal sealed class StoneFamily
{
    private const float Alike = 0.1f; // of a full turn

    private int members;
    private float lean;

    public void Part() => members = 0;

    public void Join(float turn)
    {
        if (members++ == 0)
            lean = turn;
    }

    /// <summary>What the next one makes of its chances, all from 0 to 1.</summary>
    public (float Width, float Turn) Suit(float width, float turn)
    {
        var (least, most) = members switch { 0 => (0.7f, 1f), < 3 => (0.25f, 0.5f), _ => (0, 0.2f) };
        return (least + (most - least) * width, members == 0 ? turn : lean + (turn - 0.5f) * Alike);
    }
}
