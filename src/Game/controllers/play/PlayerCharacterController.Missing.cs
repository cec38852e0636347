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

    /// <summary>Whom the pointer has only just missed, the nearest first.</summary>
    private GameObject? FindBesidePointer(Vector3 pointer)
    {
        if (MapPlane.IsFlat || CacheGameplayCameraController.Camera is not { } camera)
            return null;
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

    private GameObject? FindFirstBody(int count, Vector3 pointer, bool mayLie)
    {
        for (var i = 0; i < count; i++)
        {
            var found = _physicFunctions.GetRaycastObject(i);
            if (found.Get<IGameEntity>()?.Entity == PlayingCharacterEntity || IsLeftOut(found) || IsBesideThing(found, pointer))
                continue;
            if (IsSomebody(found) && found.Get<IGameEntity>()?.Entity is not DamageableEntity { CurrentHp: <= 0 }
                || mayLie && found.Get<IPickupActivatableEntity>() is not null)
                return found;
            if (!_physicFunctions.GetRaycastIsTrigger(i) && !IsLookedPast(found))
                return null;
        }
        return null;
    }

    private bool IsFoe(GameObject found) =>
        found.Get<IGameEntity>()?.Entity is BaseCharacterEntity somebody
        && (IsFoughtBy(somebody) || somebody is BaseMonsterCharacterEntity { Characteristic: MonsterCharacteristic.Aggressive, IsImmune: false } && IsAttackable(somebody));

    private static bool IsSomebody(GameObject found) => found.Get<IGameEntity>()?.Entity is BaseCharacterEntity or NpcEntity;
}
