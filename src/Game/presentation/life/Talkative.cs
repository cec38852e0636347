using Engine.Pictures;

namespace Torvane;

/// <summary>
/// Turns to the player who comes close and talks with both hands; alone he does what his clip says, and at night he dozes where
/// he is, because people need him at all hours.
/// </summary>
public sealed class Talkative : Component
{
    private const float SecondsToTurn = 0.18f;
    private const float TiredFrom = 22;
    private const float TiredTo = 5.5f;

    public AnimationClip? clip;
    public AnimationClip? clipAtNight;
    public float distance = 3.2f;

    private ClipPlayer? player;
    private AnimationClip? alone;
    private Quaternion home;

    protected override void OnStarted()
    {
        player = MainLoop.HasWindow ? Get<ClipPlayer>() : null;
        alone = player?.Clip;
        home = Transform.Rotation;
    }

    protected override void OnFrame()
    {
        if (player is null || alone is null || clip is null)
            return;
        var wanted = home;
        var isVisited = false;
        if (GameInstance.PlayingCharacterEntity is { } visitor && visitor.Exists())
        {
            var way = visitor.Transform.Position - Transform.Position;
            isVisited = way.LengthSquared() < distance * distance;
            if (isVisited)
                wanted = Angles.FromEuler(0, MathF.Atan2(way.X, way.Z) * 180 / MathF.PI, 0);
        }
        player.Play(isVisited ? clip : IsTired() ? clipAtNight! : alone, 0.4f);
        if (MathF.Abs(Quaternion.Dot(Transform.Rotation, wanted)) < 0.99999f)
            Transform.Rotation = Quaternion.Slerp(Transform.Rotation, wanted, Math.Min(1, Time.Delta / SecondsToTurn));
    }

    private bool IsTired() =>
        clipAtNight is not null && DayHours.IsBetween(GameInstance.Singleton.DayNightTimeUpdater.TimeOfDay, TiredFrom, TiredTo);
}
