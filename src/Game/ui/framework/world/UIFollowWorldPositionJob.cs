namespace Torvane;

/// <summary>One step of an element towards its point of the screen.</summary>
public struct UIFollowWorldPositionJob
{
    public Vector2 wantedPosition;
    public float damping;
    public float snapDistance;
    public float deltaTime;

    public readonly void Execute(Transform transform)
    {
        var wanted = new Vector3(wantedPosition, 0);
        var at = transform.Position;
        transform.Position = damping <= 0 || Vector3.Distance(at, wanted) >= snapDistance
            ? wanted
            : Vector3.Lerp(at, wanted, Math.Clamp(damping * deltaTime, 0, 1));
    }
}
