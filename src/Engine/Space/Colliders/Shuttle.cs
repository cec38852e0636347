using System.Numerics;

namespace Engine.Space;

/// <summary>Carries its object to and fro, for lifts and ferries. It goes by the server's clock, so everybody sees it in one place.</summary>
[HookOrder(Frame = -1000)]
public sealed class Shuttle : Component
{
    /// <summary>How far it goes.</summary>
    public Vector3 way;

    /// <summary>For one way.</summary>
    public float seconds = 5;

    /// <summary>How long it waits at either end.</summary>
    public float pause = 2;

    private Vector3 start;

    protected override void OnCreated() => start = Transform.LocalPosition;

    protected override void OnFrame()
    {
        if (!(seconds > 0) || !(pause >= 0))
            return;
        var leg = (double)seconds + pause;
        var time = Time.ServerMilliseconds / 1000.0 % (2 * leg);
        var share = (float)Math.Min(time % leg / seconds, 1);
        Transform.LocalPosition = start + way * (time < leg ? share : 1 - share);
    }
}
