namespace Torvane;

/// <summary>
/// Whom a blow or a skill is for: whoever the player has chosen, else who fights the character, else what the player looks at.
/// </summary>
public partial class BrevantCharacterController
{
    private const double Breath = 1;
    private const float HostileGround = 15;
    private const float AtHand = 3;
    private const float Touching = 1.5f;
    private const float Ahead = 0.6f; // of 1: some 50 degrees to each side

    private double _lastHunted = double.NegativeInfinity;

    private bool HasJustFought => Time.Now - _lastHunted < PeaceAfterFight;

    // Nobody shoots at trunks, unless who hides there bites. Among equals the nearest one is taken, or kept.
    protected override BaseCharacterEntity? FindOpponent(float distance)
    {
        BaseCharacterEntity? found = null;
        var best = 0;
        foreach (var enemy in EnemyEntityDetector.characters)
        {
            if (!enemy.Exists()
                || enemy.IsHideOrDead()
                || !IsAttackable(enemy) // any more
                || IsGameInFight(enemy)
                || !OverlappedEntity(enemy, EntityTransform.Position, enemy.EntityTransform.Position, distance))
                continue;
            var isFighting = enemy is BasePlayerCharacterEntity || IsHunting(enemy);
            if (!isFighting && !IsMeant(enemy))
                continue;
            var rank = (isFighting ? 2 : 0) + (IsBehindWall(enemy) && !IsBiting(enemy) ? 0 : 1);
            if (found is null || rank > best || rank == best && enemy == SelectedGameEntity)
                (found, best) = (enemy, rank);
        }
        return found;
    }

    // Whom the player has chosen, if the weapon reaches that far.
    private BaseCharacterEntity? FindEnemyInReach(float distance) =>
        TryGetSelectedTargetAsAttackingEntity(out var selected) && !selected.IsHideOrDead() && !IsGameInFight(selected) && IsWithinReach(selected, distance)
            ? selected
            : FindOpponent(distance);

    /// <summary>
    /// Whom a blow is for, however many steps away he is: whom the player has chosen, else whoever is dazed of those that fight him,
    /// else the nearest of them. Who steers means only those beside him.
    /// </summary>
    private BaseCharacterEntity? FindFought(float reach)
    {
        var within = ReadMoveDirection() == Vector3.Zero ? float.PositiveInfinity : MathF.Max(reach, CloseFight);
        if (TryGetSelectedTargetAsAttackingEntity(out var chosen) && !chosen.IsHideOrDead() && !IsOutOfMind(chosen) && IsWithin(chosen, within))
            return chosen;
        BaseCharacterEntity? nearest = null;
        foreach (var enemy in EnemyEntityDetector.characters) // from near to far
        {
            if (!enemy.Exists() || enemy.IsHideOrDead() || !IsHunting(enemy) && !IsDuelledWith(enemy) || !IsAttackable(enemy) || !IsWithin(enemy, within))
                continue;
            if (enemy.IsStunned)
                return enemy;
            nearest ??= enemy;
        }
        return nearest;
    }

    private bool IsWithinReach(BaseCharacterEntity enemy, float distance) =>
        OverlappedEntity(enemy, EntityTransform.Position, enemy.EntityTransform.Position, distance);

    /// <summary>The last enemy has just fallen or runs home, and nobody else is meant.</summary>
    private bool IsForNobody(string skillId) =>
        PlayingCharacterEntity is { } character
        && GameInstance.Skills.TryGetValue(BaseGameData.MakeDataId(skillId), out var skill)
        && skill.IsForEnemies
        && !skill.HasCustomAimControls()
        && (HasJustFought || FindUnhurt() is not null)
        && !(TryGetSelectedTargetAsAttackingEntity(out var chosen) && !chosen.IsHideOrDead() && !IsGameInFight(chosen))
        && FindOpponent(GetSearchDistance(skill, character.CachedData.Skills.GetValueOrDefault(skill))) is null;

    // Right after a fight nobody begins the next one by pressing once too often, and game has to be looked at.
    private bool IsMeant(BaseCharacterEntity enemy) =>
        enemy == SelectedGameEntity && !enemy.IsDead()
        || Time.Now - _lastHunted >= Breath
        && (IsHarmless(enemy) ? !HasJustFought && IsInPicture(enemy) && !IsAnybodyHostileNear(IsWithin(enemy, AtHand)) : IsAhead(enemy));

    /// <summary>In a fight the key goes from one enemy to the next, and leaves out hens.</summary>
    protected override bool IsWorthChoosing(BaseCharacterEntity enemy) =>
        !IsGameInFight(enemy) && (!HasJustFought || !IsHarmless(enemy) || IsHunting(enemy));

    // Nobody means a wolf behind his back when a hare sits beside him.
    private bool IsAnybodyHostileNear(bool isOnlyAhead)
    {
        foreach (var enemy in EnemyEntityDetector.characters)
        {
            if (enemy.Exists()
                && !IsHarmless(enemy)
                && !enemy.IsHideOrDead()
                && IsAttackable(enemy)
                && IsWithin(enemy, HostileGround)
                && (!isOnlyAhead || IsAhead(enemy)))
                return true;
        }
        return false;
    }

    private bool IsWithin(BaseCharacterEntity enemy, float distance) =>
        Vector3.Distance(enemy.EntityTransform.Position, EntityTransform.Position) < distance;

    private bool IsInPicture(BaseCharacterEntity enemy)
    {
        if (CacheGameplayCameraController.Camera is not { } camera)
            return IsAhead(enemy);
        var pixel = camera.WorldToScreen(enemy.OpponentAimTransform.Position);
        return pixel.Z > 0 && pixel.X > 0 && pixel.X < camera.PixelWidth && pixel.Y > 0 && pixel.Y < camera.PixelHeight;
    }

    // In the picture, or before the character's feet.
    private bool IsAhead(BaseCharacterEntity enemy)
    {
        var way = (enemy.EntityTransform.Position - EntityTransform.Position) with { Y = 0 };
        if (way.Length() < Touching)
            return true;
        way = way.Normalized();
        return Vector3.Dot(way, EntityTransform.Forward) > Ahead
            || CacheGameplayCameraController.CameraTransform is { } camera
            && Vector3.Dot(way, (camera.Forward with { Y = 0 }).Normalized()) > Ahead;
    }
}
