namespace Torvane;

public abstract partial class BaseItem
{
    /// <summary>How far it can be refined.</summary>
    public virtual int MaxLevel => itemRefine.Exists() ? itemRefine.Levels.Length : 0;
}
