namespace Torvane;

public abstract partial class BaseGameData : Definition, IGameData, IComparable
{
    public virtual int CompareTo(object? obj) => throw new NotImplementedException();
}
