/*
 * Shrinks the safe ground frame by frame and keeps the set of players who stand on it. Init or
 * UpdateArea sets place, size and speed; the ground then waits for IsStart, and OnFrame takes that
 * back once the end is reached. IsInSafeArea answers from the trigger events, not from a distance.
 */
using Engine.Space;

namespace Torvane;

/// <summary>The safe ground. Its object is as wide as the ground, and everybody sees the same.</summary>
public partial class BattleRoyaleSafeAreaController : Component, ITriggerListener
{
    private readonly HashSet<BasePlayerCharacterEntity> playerList = [];
    private float currentScale;
    private float endScale;
    private float reduceSpeed;

    [RunTime] public bool IsStart;

    public static BattleRoyaleSafeAreaController? Instance { get => field.Exists() ? field : null; private set; }

    /// <summary>For a match that begins.</summary>
    public void Init(float centerX, float centerZ, float startScale, float endScale, float duration)
    {
        UpdateArea(centerX, centerZ, startScale, endScale, startScale, duration);
        // Those still standing here stay in the set, because no new enter event would add them
        // again.
        playerList.RemoveWhere(player => !player.Exists());
        IsStart = false;
    }

    /// <summary>For one that is under way.</summary>
    public void UpdateArea(float centerX, float centerZ, float startScale, float endScale, float currentScale, float duration)
    {
        this.endScale = endScale;
        // Scale lost per second, from the full way and not from currentScale: 1200 down to 30 in
        // 600 seconds is 1.95, whenever a client joins.
        reduceSpeed = (startScale - endScale) / duration;
        Transform.Position = new Vector3(centerX, Transform.Position.Y, centerZ);
        SetScale(currentScale);
    }

    public bool IsInSafeArea(BasePlayerCharacterEntity player) => playerList.Contains(player);

    public void OnTriggerEnter(Collider other)
    {
        if (FindPlayer(other) is { } player && playerList.Add(player))
            Warn(player, false);
    }

    public void OnTriggerLeave(Collider other)
    {
        if (FindPlayer(other) is { } player && playerList.Remove(player))
            Warn(player, true);
    }

    protected override void OnCreated() => Instance = this;

    protected override void OnFrame()
    {
        if (!IsStart)
            return;
        // Exact comparison works here, because Math.Max below ends on endScale itself.
        if (currentScale == endScale)
            IsStart = false;
        else
            SetScale(Math.Max(currentScale - reduceSpeed * Time.UnscaledDelta, endScale));
    }

    private static BasePlayerCharacterEntity? FindPlayer(Collider collider) => collider.Get<BasePlayerCharacterEntity>();

    private void SetScale(float scale)
    {
        currentScale = scale;
        Transform.LocalScale = new Vector3(scale, Transform.LocalScale.Y, scale);
        BattleRoyaleController.Instance?.GameData.CurrentSafeAreaScale = scale;
    }
}
