using Engine.Devices;
using Engine.Pictures;
using Engine.Space;

namespace Torvane;

/// <summary>Whoever is small or runs is hard to hit with the pointer. A click beside him counts, too.</summary>
public partial class PlayerCharacterController
{
    private const int DirectionsAround = 8;

    // Farther away hardly anybody is seen, and whoever meant the ground would run there.
    private const float FarthestMissed = 20;

    // People and boxes stand still, and nobody walks past them to the ground behind.
    private const float FarthestTalker = 60;

    /// <summary>In pixels of a screen that is 720 high.</summary>
    private static readonly float[] ringsAround = [4, 8, 12];

    // A foe moves while one aims at him, and nobody wants to run in beside him. Far away so many pixels would be several steps.
    private const float PixelsBesideFoe = 40;
    private const float MetresBesideFoe = 1.5f;
    private const int StepsToEdge = 3;

    // Metres between whoever is after the character and what the pointer shows: a step away from him one walks.
    private const float HandsWidth = 1;
    private const float Reaction = 0.25f;

    // Things are small, and so are meant before the horse beside them.
    private enum Missed
    {
        Nothing,
        Thing,
        Vehicle,
    }

    /// <summary>Whom the pointer has only just missed, the nearest first.</summary>
    private GameObject? FindBesidePointer(Vector3 pointer)
    {
        if (MapPlane.IsFlat || CacheGameplayCameraController.Camera is not { } camera)
            return null;
        if (FindFoeAround(pointer) is { } hunter)
            return hunter.GameObject;
        foreach (var ring in ringsAround)
        {
            for (var i = 0; i < DirectionsAround; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / DirectionsAround);
                var beside = pointer + new Vector3(cos, sin, 0) * (ring * Screen.Height / 720);
                var count = _physicFunctions.RaycastPickObjects(
                    camera, beside, CurrentGameInstance.GetTargetLayerMask(), PointerReach, out _, Triggers.Default);
                if (FindFirstBody(count, beside, ring == ringsAround[0] ? Missed.Thing : Missed.Vehicle) is { } found
                    && Vector3.Distance(found.Transform.Position, EntityTransform.Position) < (found.Get<NpcEntity>() is null ? FarthestMissed : FarthestTalker))
                    return found;
            }
        }
        return FindFoeBeside(camera, pointer)?.GameObject;
    }

    /// <summary>Whose body is seen nearest to the pointer, if it has only just missed him.</summary>
    private BaseCharacterEntity? FindFoeBeside(Camera camera, Vector3 pointer)
    {
        camera.ScreenToRay(new Vector2(pointer.X, pointer.Y), out var origin, out var direction);
        BaseCharacterEntity? found = null;
        var nearest = PixelsBesideFoe * Screen.Height / 720;
        var game = CurrentGameInstance;
        var count = _physicFunctions.OverlapObjects(EntityTransform.Position, FarthestFight, 1 << game.monsterLayer | 1 << game.playerLayer);
        for (var i = 0; i < count; i++)
        {
            var body = _physicFunctions.GetOverlapObject(i);
            if (body.Get<BaseCharacterEntity>() is not { } foe || foe.IsHideOrDead())
                continue;
            var edge = FindEdge(foe, origin, direction);
            if (FindDistance(edge - origin, direction) > FindRoomBeside(foe))
                continue;
            var pixel = camera.WorldToScreen(edge);
            var distance = Vector2.Distance(new(pixel.X, pixel.Y), new(pointer.X, pointer.Y));
            if (pixel.Z > 0 && distance < nearest && IsSeen(foe, camera))
                (found, nearest) = (foe, distance);
        }
        return found;
    }

    // Game keeps still until somebody runs in beside it. What is small is soon missed by more than itself.
    private float FindRoomBeside(BaseCharacterEntity somebody)
    {
        if (IsFoe(somebody))
            return MetresBesideFoe;
        return somebody is BaseMonsterCharacterEntity
            && IsAttackable(somebody)
            && !IsGameInFight(somebody)
            && Vector3.Distance(somebody.EntityTransform.Position, EntityTransform.Position) < FarthestMissed
            && somebody.Get<Collider>()?.Bounds.Size is { } size
                ? MathF.Max(size.X, size.Z) / 2
                : 0;
    }

    // A head over a bush is enough.
    private bool IsSeen(BaseCharacterEntity somebody, Camera camera)
    {
        if (IsSeen(somebody.OpponentAimTransform.Position, camera))
            return true;
        foreach (var part in somebody.HitBoxes)
        {
            if (IsSeen(part.CacheTransform.Position, camera))
                return true;
        }
        return false;
    }

    private bool IsSeen(Vector3 place, Camera camera)
    {
        var pixel = camera.WorldToScreen(place);
        var count = _physicFunctions.RaycastPickObjects(camera, pixel, CurrentGameInstance.GetTargetLayerMask(), PointerReach, out _, Triggers.Default);
        return FindFirstBody(count, pixel, Missed.Nothing) is not null;
    }

    /// <summary>Of somebody's body the point that is nearest to a ray.</summary>
    private static Vector3 FindEdge(BaseCharacterEntity somebody, Vector3 origin, Vector3 direction)
    {
        var (edge, least) = (somebody.OpponentAimTransform.Position, float.MaxValue);
        foreach (var part in somebody.HitBoxes)
        {
            if (part.CacheCollider is not { } shape)
                continue;
            var point = part.CacheTransform.Position;
            for (var i = 0; i < StepsToEdge; i++)
                point = shape.ClosestPoint(origin + direction * MathF.Max(Vector3.Dot(point - origin, direction), 0));
            var distance = FindDistance(point - origin, direction);
            if (distance < least)
                (edge, least) = (point, distance);
        }
        return edge;
    }

    /// <summary>Whoever runs isn't where he was when the player saw him.</summary>
    /// <param name="mayBeAtPeace">It needn't hunt the player or his friends yet.</param>
    private BaseCharacterEntity? FindFoeAround(Vector3 pointer, bool mayBeAtPeace = false, float nearest = HandsWidth)
    {
        if (CacheGameplayCameraController.Camera is not { } camera)
            return null;
        camera.ScreenToRay(new Vector2(pointer.X, pointer.Y), out var origin, out var direction);
        BaseCharacterEntity? found = null;
        foreach (var enemy in EnemyEntityDetector.characters)
        {
            if (!enemy.Exists() || enemy.IsHideOrDead() || !IsAttackable(enemy) || !(mayBeAtPeace ? IsFoe(enemy) : IsHunting(enemy) || enemy == Rival))
                continue;
            var way = enemy.OpponentAimTransform.Position - origin;
            var run = (enemy.MovementState & MovementState.Forward) == 0
                ? Vector3.Zero
                : enemy.EntityTransform.Forward * (enemy.GetMoveSpeed(enemy.MovementState, enemy.ExtraMovementState) * Reaction);
            var distance = MathF.Min(FindDistance(way, direction), MathF.Min(FindDistance(way - run / 2, direction), FindDistance(way - run, direction)));
            if (distance < nearest)
                (found, nearest) = (enemy, distance);
        }
        return found;
    }

    private static float FindDistance(Vector3 way, Vector3 direction) =>
        Vector3.Distance(way, direction * MathF.Max(Vector3.Dot(way, direction), 0));

    private GameObject? FindFirstBody(int count, Vector3 pointer, Missed besides)
    {
        for (var i = 0; i < count; i++)
        {
            var found = _physicFunctions.GetRaycastObject(i);
            if (IsOwnBody(found) || IsLeftOut(found) || IsBesideThing(found, pointer))
                continue;
            if (IsSomebody(found) && found.Get<IGameEntity>()?.Entity is not DamageableEntity { CurrentHp: <= 0 }
                || besides == Missed.Thing && found.Get<IPickupActivatableEntity>() is not null
                || besides == Missed.Vehicle && FindVehicle(found) is not null)
                return found;
            if (!_physicFunctions.GetRaycastIsTrigger(i) && !IsLookedPast(found))
                return null;
        }
        return null;
    }

    private bool IsFoe(BaseCharacterEntity somebody) =>
        IsFoughtBy(somebody)
        || somebody is BaseMonsterCharacterEntity { IsImmune: false } beast
        && (beast.Characteristic == MonsterCharacteristic.Aggressive || IsHuntingFriend(beast))
        && IsAttackable(beast);

    private static bool IsSomebody(GameObject found) => found.Get<IGameEntity>()?.Entity is BaseCharacterEntity or NpcEntity;
}
