namespace Torvane;

/// <summary>An arrow that has just met somebody here. The server says a moment later whether it hurts him, and only then it is seen what becomes of it.</summary>
/// <param name="isStray">It was meant for somebody else, before whom he stood.</param>
public struct MetArrow(MissileDamageEntity arrow, Vector3 place, EntityInfo shooter, bool isStray)
{
    private const double LongestAnswer = 0.6;

    private readonly StuckArrow? stuck = arrow.stuck;
    private readonly GameEffect? broken = arrow.broken;
    private double leftUntil = Time.Now + LongestAnswer;

    public Vector3 Place { get; } = place;

    public Vector3 Way { get; } = arrow.Transform.Forward;

    public EntityInfo Shooter { get; } = shooter;

    public bool IsStray { get; } = isStray;

    public readonly bool IsFresh => Time.Now < leftUntil;

    public void StickIn(GameEntityModel model)
    {
        if (IsFresh && stuck.Exists() && MainLoop.HasWindow)
            PoolSystem.GetInstance(stuck, Place, Angles.LookRotation(Way))!.StickIn(model, Way);
        leftUntil = 0;
    }

    public void Break()
    {
        if (IsFresh && broken.Exists() && MainLoop.HasWindow)
            PoolSystem.GetInstance(broken, Place, Angles.FromTo(Vector3.UnitY, -Way));
        leftUntil = 0;
    }
}
