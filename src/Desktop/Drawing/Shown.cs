using Engine.Pictures;

namespace Desktop.Drawing;

/// <summary>Something of which a picture has to show the thing itself, its shadow or both.</summary>
internal readonly record struct Shown(View View, bool IsInSight, bool ThrowsShadow)
{
    /// <summary>Of a form that fades into another: how much of it is gone; below 0, of the one that comes, how much is missing.</summary>
    public float Change { get; init; }
}
