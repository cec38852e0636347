namespace Torvane;

/// <summary>The fairy that accompanies a player from a level or a fame on.</summary>
public partial struct FairyPixie
{
    public int minValue;
    public Colour fairyColor;

    /// <summary>Percent.</summary>
    public int damageIncrease;
}
