using Engine.Devices;
using Engine.Space;

namespace Torvane;

/// <summary>Whoever is small or runs is hard to hit with the pointer. A click beside him counts, too.</summary>
public partial class PlayerCharacterController
{
    private const int DirectionsAround = 8;

    // Farther away hardly anybody is seen, and whoever meant the ground would run there.
    private const float FarthestMissed = 20;

    /// <summary>In pixels of a screen that is 720 high.</summary>
    private static readonly float[] ringsAround = [4, 8, 12, 20, 30, 40];

    /// <summary>From here on only a foe is meant: he moves while one aims at him, and nobody wants to run in beside him.</summary>
    private const float FirstForFoes = 20;

    // Metres between whoever is after the character and what the pointer shows: a step away from him one walks.
    private const float HandsWidth = 1;
    private const float Reaction = 0.25f;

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
                if (FindFirstBody(count, beside, mayLie: ring == ringsAround[0]) is { } found
                    && Vector3.Distance(found.Transform.Position, EntityTransform.Position) < FarthestMissed
                    && (ring < FirstForFoes || IsFoe(found)))
                    return found;
            }
        }
        return null;
    }

    /// <summary>Whoever runs isn't where he was when the player saw him.</summary>
    /// <param name="mayBeAtPeace">It needn't hunt the player or his friends yet.</param>
    private BaseMonsterCharacterEntity? FindFoeAround(Vector3 pointer, bool mayBeAtPeace = false)
    {
        if (CacheGameplayCameraController.Camera is not { } camera)
            return null;
        camera.ScreenToRay(new Vector2(pointer.X, pointer.Y), out var origin, out var direction);
        BaseMonsterCharacterEntity? found = null;
        var nearest = HandsWidth;
        foreach (var monster in EnemyEntityDetector.monsters)
        {
            if (!monster.Exists() || monster.IsHideOrDead() || !IsAttackable(monster) || !(mayBeAtPeace ? IsFoe(monster) : IsHunting(monster)))
                continue;
            var way = monster.OpponentAimTransform.Position - origin;
            var run = (monster.MovementState & MovementState.Forward) == 0
                ? Vector3.Zero
                : monster.EntityTransform.Forward * (monster.GetMoveSpeed(monster.MovementState, monster.ExtraMovementState) * Reaction);
            var distance = MathF.Min(FindDistance(way, direction), MathF.Min(FindDistance(way - run / 2, direction), FindDistance(way - run, direction)));
            if (distance < nearest)
                (found, nearest) = (monster, distance);
        }
        return found;
    }

    private static float FindDistance(Vector3 way, Vector3 direction) =>
        Vector3.Distance(way, direction * MathF.Max(Vector3.Dot(way, direction), 0));

    private GameObject? FindFirstBody(int count, Vector3 pointer, bool mayLie)
    {
        for (var i = 0; i < count; i++)
        {
            var found = _physicFunctions.GetRaycastObject(i);
            if (IsOwnBody(found) || IsLeftOut(found) || IsBesideThing(found, pointer))
                continue;
            if (IsSomebody(found) && found.Get<IGameEntity>()?.Entity is not DamageableEntity { CurrentHp: <= 0 }
                || mayLie && found.Get<IPickupActivatableEntity>() is not null)
                return found;
            if (!_physicFunctions.GetRaycastIsTrigger(i) && !IsLookedPast(found))
                return null;
        }
        return null;
    }

    private bool IsFoe(GameObject found) => found.Get<IGameEntity>()?.Entity is BaseCharacterEntity somebody && IsFoe(somebody);

    private bool IsFoe(BaseCharacterEntity somebody) =>
        IsFoughtBy(somebody)
        || somebody is BaseMonsterCharacterEntity { IsImmune: false } beast
        && (beast.Characteristic == MonsterCharacteristic.Aggressive || IsHuntingFriend(beast))
        && IsAttackable(beast);

    private static bool IsSomebody(GameObject found) => found.Get<IGameEntity>()?.Entity is BaseCharacterEntity or NpcEntity;
}
