namespace Torvane;

/// <summary>
/// What is for golden rings goes into one that is within reach, whomever the player fights. Only who points at another foe, or takes the key for the
/// next one, while that ring is there means to leave it alone.
/// </summary>
public partial class BrevantCharacterController
{
    private readonly Dictionary<BaseCharacterEntity, double> _ringsLeft = []; // and when each of them closes

    private BaseCharacterEntity? _inRing; // if he is, whom the last skill was for

    // One sees for whom it was, and as long as the ring is there the next blow is for him, too.
    private BaseCharacterEntity? FindInRing() => _inRing is { IsOpen: true } foe && foe.Exists() && !foe.IsHideOrDead() && !IsLeftAlone(foe) ? foe : null;

    private void LeaveOthersAlone(ITargetableEntity? chosen)
    {
        _ringsLeft.Clear();
        foreach (var enemy in EnemyEntityDetector.characters)
        {
            if (enemy.Exists() && enemy != chosen && enemy.IsOpen)
                _ringsLeft[enemy] = Time.Now + enemy.FindTimeOpen();
        }
    }

    private bool IsLeftAlone(BaseCharacterEntity enemy) => enemy.IsOpen && _ringsLeft.TryGetValue(enemy, out var closesAt) && Time.Now < closesAt;
}
