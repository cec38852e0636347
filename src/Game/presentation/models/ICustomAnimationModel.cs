namespace Torvane;

public partial interface ICustomAnimationModel
{
    void PlayCustomAnimation(int id);

    void StopCustomAnimation();
}
