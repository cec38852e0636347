namespace Torvane;

/// <summary>A buff at a level.</summary>
public struct UIBuffData(Buff buff, int targetLevel)
{
    public Buff buff = buff;
    public int targetLevel = targetLevel;
}
