using Engine.Space;

namespace Torvane;

/// <summary>
/// Whom a blow or a skill is for: whoever the player has chosen, else who fights the character, else what the player looks at.
/// </summary>
public partial class BrevantCharacterController
{
    private const double Breath = 1;
    private const double ShortBreath = 0.5; // for who goes on holding the attack
    private const float HostileGround = 15;
    private const float AtHand = 3;
    private const float Touching = 1.5f;
    private const float Ahead = 0.6f; // of 1: some 50 degrees to each side
    private const float FarthestFoe = 20; // archers shoot at who has a sword, too
    private const float ARollAway = 8;

    private double _lastHunted = double.NegativeInfinity;
    private BaseCharacterEntity? _lastStruck;

    private bool HasJustFought => Time.Now - _lastHunted < PeaceAfterFight;

    protected override BaseCharacterEntity? FindOpponent(float distance) => FindOpponent(distance, Breath);

    // Whoever has a blade goes up to who shoots at him, also for a skill.
    protected override BaseCharacterEntity? FindOpponent(BaseSkill skill, int level) =>
        base.FindOpponent(skill, level) ?? (IsRangeWeapon() || autoCombat || ReadMoveDirection() != Vector3.Zero ? null : FindNextFoe(FarthestFoe));

    // Nobody shoots at trunks, unless who hides there bites, nor out of the picture while he sees a foe. Whoever is pointed at comes
    // first. Among equals the nearest one is taken, or kept.
    private BaseCharacterEntity? FindOpponent(float distance, double breath)
    {
        var isDrawn = IsRangeWeapon();
        var pointed = isDrawn && !autoCombat ? FindPointedEnemy() : null;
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
            if (!isFighting && !IsMeant(enemy, breath))
                continue;
            var rank = (isFighting ? 4 : 0)
                + (IsBehindWall(enemy) && !IsBiting(enemy) ? 0 : isDrawn && !IsInPicture(enemy) ? 1 : enemy == pointed ? 3 : 2);
            if (found is null || rank > best || rank == best && (enemy == SelectedGameEntity || enemy == _lastStruck && found != SelectedGameEntity && IsWithin(enemy, ARollAway)))
                (found, best) = (enemy, rank);
        }
        return found;
    }

    private BaseCharacterEntity? FindChosen() =>
        TryGetSelectedTargetAsAttackingEntity(out var chosen) && !chosen.IsHideOrDead() && !IsOutOfMind(chosen) ? chosen : null;

    // For arrows: whom the player has chosen, else the best now, even if it was another before.
    private BaseCharacterEntity? FindMark(double breath)
    {
        var chosen = FindChosen();
        return chosen is not null && chosen != _foundForPlayer ? chosen : FindOpponent(EnemyEntityDetector.detectingRadius, breath) ?? chosen;
    }

    private void FollowMark(BaseCharacterEntity mark)
    {
        var isFound = mark != SelectedGameEntity || mark == _foundForPlayer;
        var isForOneArrow = _isForOneArrow;
        Follow(mark, TargetActionType.Attack);
        _isForOneArrow = isForOneArrow;
        if (isFound)
            _foundForPlayer = mark;
    }

    /// <summary>Not at once: the press that came with the last hit has its answer.</summary>
    private bool TellOfNobody(double breath)
    {
        if (Time.Now - _lastHunted <= breath)
            return false;
        ClientGenericActions.ClientReceiveGameMessage(IsFoeSeenFarOff() ? UITextKeys.UI_ERROR_CHARACTER_IS_TOO_FAR : UITextKeys.UI_ERROR_NO_SKILL_TARGET);
        return true;
    }

    // Whom the player has chosen, if the weapon reaches that far.
    private BaseCharacterEntity? FindEnemyInReach(float distance) =>
        TryGetSelectedTargetAsAttackingEntity(out var selected) && !selected.IsHideOrDead() && !(IsRangeWeapon() && selected == _foundForPlayer) && !IsGameInFight(selected) && IsWithinReach(selected, distance)
            ? selected
            : FindOpponent(distance);

    /// <summary>
    /// Whom a blow is for, however many steps away he is: whom the player has chosen, else the best of those that fight him. Who steers
    /// means only those beside him.
    /// </summary>
    private BaseCharacterEntity? FindFought(float reach)
    {
        var within = ReadMoveDirection() == Vector3.Zero ? float.PositiveInfinity : MathF.Max(reach, CloseFight);
        if (TryGetSelectedTargetAsAttackingEntity(out var chosen) && !chosen.IsHideOrDead() && !IsOutOfMind(chosen) && IsWithin(chosen, within))
            return chosen;
        return FindNextFoe(within);
    }

    /// <summary>
    /// Of those that fight the character: whom he struck last and who is still near, else whoever is dazed, else the weakest at hand, else
    /// the nearest.
    /// </summary>
    private BaseCharacterEntity? FindNextFoe(float within)
    {
        BaseCharacterEntity? next = null;
        var least = (IsAnother: true, IsAwake: true, IsAway: true, Effort: float.PositiveInfinity);
        foreach (var enemy in EnemyEntityDetector.characters)
        {
            if (!enemy.Exists() || enemy.IsHideOrDead() || !IsHunting(enemy) && !IsDuelledWith(enemy) || !IsAttackable(enemy) || IsGameInFight(enemy) || !IsWithin(enemy, within))
                continue;
            var distance = Vector3.Distance(enemy.EntityTransform.Position, EntityTransform.Position);
            var effort = (enemy != _lastStruck || distance > ARollAway, !enemy.IsStunned, distance > AtHand, distance > AtHand ? distance : enemy.CurrentHp);
            if (effort.CompareTo(least) < 0)
                (next, least) = (enemy, effort);
        }
        return next;
    }

    // One points at parts of a body.
    private BaseCharacterEntity? FindPointedEnemy() =>
        FindPointed(out var action) is IDamageableEntity { Entity: BaseCharacterEntity pointed } && action == TargetActionType.Attack ? pointed : null;

    private bool IsWithinReach(BaseCharacterEntity enemy, float distance) =>
        OverlappedEntity(enemy, EntityTransform.Position, enemy.EntityTransform.Position, distance);

    /// <summary>The last enemy has just fallen or runs home, and nobody else is meant. Arrows need somebody at any time.</summary>
    private bool IsForNobody(string skillId) =>
        PlayingCharacterEntity is { } character
        && GameInstance.Skills.TryGetValue(BaseGameData.MakeDataId(skillId), out var skill)
        && skill.IsForEnemies
        && !skill.HasCustomAimControls()
        && !IsShoulderViewEnabled
        && (IsRangeWeapon() && !character.IsInSafeArea || HasJustFought || FindUnhurt() is not null)
        && !(TryGetSelectedTargetAsAttackingEntity(out var chosen) && !chosen.IsHideOrDead() && !IsGameInFight(chosen))
        && FindOpponent(skill, character.CachedData.Skills.GetValueOrDefault(skill)) is null;

    // Right after a fight nobody begins the next one by pressing once too often, and nobody means whom he doesn't see, unless a friend
    // needs help.
    private bool IsMeant(BaseCharacterEntity enemy, double breath) =>
        enemy == SelectedGameEntity && !enemy.IsDead()
        || IsHuntingFriend(enemy) && IsWithin(enemy, HostileGround)
        || Time.Now - _lastHunted >= breath
        && (IsHarmless(enemy)
            ? !HasJustFought && IsInPicture(enemy) && !IsAnybodyHostileNear(IsWithin(enemy, AtHand))
            : IsAhead(enemy) && (autoCombat || IsWithin(enemy, AtHand)) || (IsAhead(enemy) || IsWithin(enemy, CloseFight)) && IsInPicture(enemy));

    /// <summary>The key goes from one enemy to the next that is seen. In a fight it leaves out hens.</summary>
    protected override bool IsWorthChoosing(BaseCharacterEntity enemy) =>
        !IsGameInFight(enemy) && (IsHunting(enemy) || IsInPicture(enemy) && !(HasJustFought && IsHarmless(enemy)));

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

    private bool IsFoeSeenFarOff()
    {
        if (CacheGameplayCameraController.CameraTransform is not { } camera)
            return false;
        var reach = MathF.Max(lockAttackTargetDistance, PlayingCharacterEntity!.GetAttackDistance(false));
        var ground = CurrentGameInstance.GetGameEntityGroundDetectionLayerMask();
        var count = _physicFunctions.OverlapObjects(EntityTransform.Position, FarthestFight, 1 << CurrentGameInstance.monsterLayer);
        for (var i = 0; i < count; i++)
        {
            if (_physicFunctions.GetOverlapObject(i).Get<IGameEntity>()?.Entity is BaseMonsterCharacterEntity beast
                && !beast.IsHideOrDead()
                && !IsHarmless(beast)
                && !IsWithin(beast, reach)
                && IsAttackable(beast)
                && IsInPicture(beast)
                && beast.OpponentAimTransform.Position - camera.Position is var way
                && !Physics.Raycast(camera.Position, way.Normalized(), way.Length(), out _, ground, Triggers.Ignore))
                return true;
        }
        return false;
    }

    private bool IsWithin(BaseCharacterEntity enemy, float distance) =>
        Vector3.Distance(enemy.EntityTransform.Position, EntityTransform.Position) < distance;

    private bool IsInPicture(BaseCharacterEntity enemy) =>
        CacheGameplayCameraController.Camera is { } camera ? camera.Contains(enemy.OpponentAimTransform.Position) : IsAhead(enemy);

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
