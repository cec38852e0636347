/*
 * Tells a model by one flag whether to look dead.
 */
namespace Torvane;

public partial interface IDeadableModel
{
    void SetIsDead(bool isDead);
}
