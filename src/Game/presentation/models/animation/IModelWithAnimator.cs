using Engine.Pictures;

namespace Torvane;

public partial interface IModelWithAnimator
{
    /// <summary>The view whose bones move.</summary>
    ModelView? Animator { get; }
}
