/*
 * Has a model play or look up animations by id; stopping needs none.
 */
using Engine.Pictures;

namespace Torvane;

public partial interface ICustomAnimationModel
{
    void PlayCustomAnimation(int id);

    void StopCustomAnimation();

    AnimationClip? GetCustomAnimationClip(int id);
}
