using Torvane;

namespace Brevant;

/// <summary>Notices that the player is suddenly somewhere else, at home or dead: what he was told before isn't true any more.</summary>
internal sealed class SceneChange
{
    private const float Leap = 12; // metres in a frame: nobody walks that fast

    private bool wasDead;
    private bool wasAtHome;
    private Vector3? place;

    /// <summary>Each frame.</summary>
    public bool Look()
    {
        if (GameInstance.PlayingCharacterEntity is not { } hero || !hero.Exists())
            return false;
        var (isDead, isAtHome, here) = (hero.IsDead(), HomeSystemController.IsPlayerAtHome, hero.EntityTransform.Position);
        var isNew = isDead && !wasDead || isAtHome != wasAtHome || place is { } before && Vector3.Distance(before, here) > Leap;
        (wasDead, wasAtHome, place) = (isDead, isAtHome, here);
        return isNew;
    }
}
