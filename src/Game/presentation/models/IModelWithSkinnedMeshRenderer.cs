/*
 * Gives the ModelView of a model, or null without one.
 */
using Engine.Pictures;

namespace Torvane;

public partial interface IModelWithSkinnedMeshRenderer
{
    ModelView? SkinnedMeshRenderer { get; }
}
