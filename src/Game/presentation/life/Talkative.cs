using Engine.Pictures;

namespace Torvane;

/// <summary>
/// Turns to the player who comes close and talks with both hands; alone he does what his clip says, and at night he dozes where
/// he is, because people need him at all hours. Who is at work only looks up when he is talked to.
/// </summary>
public sealed class Talkative : Component
{
    private const float SecondsToTurn = 0.18f;
    private const float TiredFrom = 22;
    private const float TiredTo = 5.5f;

    public AnimationClip? clip;
    public AnimationClip? clipAtNight;

    /// <summary>From where a player is greeted; nobody leaves his work for 0.</summary>
    public float distance = 3.2f;

    /// <summary>What is heard of his work.</summary>
    [Authored] private GameObject? noise;

    private ClipPlayer? player;
    private AnimationClip? alone;
    private Quaternion home;

    protected override void OnStarted()
    {
        player = Get<ClipPlayer>();
        alone = player?.Clip;
        home = Transform.Rotation;
    }

    protected override void OnFrame()
    {
        if (player is null || alone is null || clip is null || GameInstance.PlayingCharacterEntity is not { } visitor || !visitor.Exists())
            return;
        var way = visitor.Transform.Position - Transform.Position;
        var isVisited = way.LengthSquared() < distance * distance || Camera.Main?.Talk is { } talk && Transform.IsWithin(talk.Other);
        var wanted = isVisited ? Angles.FromEuler(0, MathF.Atan2(way.X, way.Z) * 180 / MathF.PI, 0) : home;
        noise?.SetActive(!isVisited);
        player.Play(isVisited ? clip : IsTired() ? clipAtNight! : alone, 0.4f);
        if (MathF.Abs(Quaternion.Dot(Transform.Rotation, wanted)) < 0.99999f)
            Transform.Rotation = Quaternion.Slerp(Transform.Rotation, wanted, Math.Min(1, Time.Delta / SecondsToTurn));
    }

    private bool IsTired() =>
        clipAtNight is not null && DayHours.IsBetween(GameInstance.Singleton.DayNightTimeUpdater.TimeOfDay, TiredFrom, TiredTo);
}
