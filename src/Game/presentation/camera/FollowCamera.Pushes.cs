namespace Torvane;

// A heavy blow takes the camera along a little, and it comes back at once.
public partial class FollowCamera
{
    private const float PushedFor = 0.25f;

    private Vector3 push;
    private float pushLeft;

    public void Push(Vector3 way) => (push, pushLeft) = (way, 1);

    private Vector3 FindPush()
    {
        if (pushLeft <= 0)
            return default;
        pushLeft = MathF.Max(0, pushLeft - Time.Delta / PushedFor);
        return push * MathF.Sin(MathF.PI * pushLeft * pushLeft);
    }
}
