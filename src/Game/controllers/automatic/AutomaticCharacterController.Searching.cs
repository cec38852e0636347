/*
 * Looks for the nearest monster or harvestable around the character. OverlapObjects fills the
 * character's FindPhysicFunctions, and FindDamageable then reads the hits by index, so no other
 * overlap query may use it before the loop ends. Monsters go through TryNearer, which compares the
 * lengths of routes and keeps the best in a Nearest; harvestables are compared by straight
 * distance. Both loops stop early at something closer than NextTo.
 */
using Engine.Space;

namespace Torvane;

/// <summary>Finds the nearest as the feet go, not as the crow flies.</summary>
public partial class AutomaticCharacterController
{
    protected const float SearchDistance = 50;
    private const float ArmsLength = 2;
    private const float NextTo = 1.4f;

    /// <summary>
    /// Shared by all searches and overwritten by each FindRoute, so its corners and length hold
    /// only until the next candidate.
    /// </summary>
    private readonly Route navpath = new();

    public T? FindNearestAliveMonster<T>(float distance, int dataID) where T : BaseCharacterEntity
    {
        if (PlayingCharacterEntity is not { } character)
            return null;
        var nearest = new Nearest<T>();
        var count = character.FindPhysicFunctions.OverlapObjects(character.EntityTransform.Position, distance, CharacterLayers);
        for (var i = 0; i < count && !nearest.IsNext; i++)
        {
            // The cheap questions come first and the route last. The best one so far is skipped,
            // since an entity with several colliders can turn up more than once.
            if (FindDamageable<T>(character, i) is not { } monster
                || monster == nearest.Entity
                || monster is not BaseMonsterCharacterEntity
                || dataID != 0 && monster.DataId != dataID
                || monster.IsHideOrDead()
                || !monster.IsEnemy(character.GetInfo())
                || IsFightingOthers(monster, character)
                || !IsWorthHunting(monster))
                continue;
            // A monster to which no complete route leads is not taken, however near it is.
            TryNearer(ref nearest, character, monster, isReachableWithoutWay: false);
        }
        return nearest.Entity;
    }

    /// <param name="dataID">Of an item that it shall give; 0 for any.</param>
    public T? FindNearestAliveHarvestable<T>(float distance, int dataID) where T : HarvestableEntity
    {
        if (PlayingCharacterEntity is not { } character)
            return null;
        T? found = null;
        // Starts at the greatest value, so that the first one that fits is taken. No route is
        // looked for here, so what lies behind a wall can win.
        var foundDistance = float.MaxValue;
        var position = character.EntityTransform.Position;
        var count = character.FindPhysicFunctions.OverlapObjects(position, distance, 1 << CurrentGameInstance.harvestableLayer);
        for (var i = 0; i < count && foundDistance >= NextTo; i++)
        {
            if (FindDamageable<T>(character, i) is not { } harvestable || harvestable.IsDead() || dataID != 0 && !IsGiving(harvestable, dataID))
                continue;
            var away = Vector3.Distance(position, harvestable.EntityTransform.Position);
            if (away < foundDistance)
                (found, foundDistance) = (harvestable, away);
        }
        return found;
    }

    protected virtual bool IsWorthHunting(BaseCharacterEntity monster) => true;

    protected struct Nearest<T>() where T : BaseGameEntity
    {
        public T? Entity;
        public float Length = float.MaxValue;

        /// <summary>So near that it needs no further search.</summary>
        public readonly bool IsNext => Length < NextTo;
    }

    /// <summary>
    /// Replaces the nearest only if the candidate is closer on foot. The straight distance is
    /// tested first to save a search: if the best route so far is 10 long, a candidate 12 away is
    /// dropped at once. One 8 away by a route of 15 is dropped after the search.
    /// </summary>
    protected void TryNearer<T>(ref Nearest<T> nearest, BasePlayerCharacterEntity character, T candidate, bool isReachableWithoutWay)
        where T : BaseGameEntity
    {
        var (from, to) = (character.EntityTransform.Position, candidate.EntityTransform.Position);
        // No way is shorter than the straight one.
        if (Vector3.Distance(from, to) >= nearest.Length)
            return;
        if (MapPlane.IsFlat)
        {
            (nearest.Entity, nearest.Length) = (candidate, Vector3.Distance(from, to));
            return;
        }
        // If there is no route at all, a candidate that may do without one gets length 0. It then
        // counts as next to the character, and nothing that follows can replace it.
        if (!Navigation.FindRoute(from, to, navpath))
        {
            if (isReachableWithoutWay)
                (nearest.Entity, nearest.Length) = (candidate, 0);
            return;
        }
        // Nobody gets to the middle of a rock.
        var isReached = navpath.Status == RouteStatus.Complete || isReachableWithoutWay && Vector3.Distance(navpath.Corners[^1], to) < ArmsLength;
        // An incomplete route counts if allowed and if it ends less than 2 from the candidate: 1.5
        // will do, 2.5 won't. Its length is measured only to where it ends.
        if (isReached && navpath.Length < nearest.Length)
            (nearest.Entity, nearest.Length) = (candidate, navpath.Length);
    }

    /// <summary>
    /// Gives null for a hit that has no damageable entity, one of another type, one that no longer
    /// exists, or the character itself.
    /// </summary>
    protected static T? FindDamageable<T>(BasePlayerCharacterEntity character, int index) where T : DamageableEntity =>
        character.FindPhysicFunctions.GetOverlapObject(index).Get<IDamageableEntity>()?.Entity is T found && found.Exists() && found != character
            ? found
            : null;

    // Whoever fights somebody outside the player's party is left to them.
    private static bool IsFightingOthers(BaseCharacterEntity monster, BasePlayerCharacterEntity character) =>
        monster.GetTargetEntity() is BaseCharacterEntity target
        && (target.GetInfo().PartyId is var party and not 0 ? party != character.PartyId : target is BasePlayerCharacterEntity && target != character);

    /// <summary>
    /// True if the item is among those of any effectiveness, whichever weapon that one is for; the
    /// lists may be null.
    /// </summary>
    private static bool IsGiving(HarvestableEntity harvestable, int itemDataId)
    {
        foreach (var effectiveness in harvestable.harvestable.harvestEffectivenesses)
        {
            foreach (var entry in effectiveness.items ?? [])
            {
                if (entry.item.Exists() && entry.item.DataId == itemDataId)
                    return true;
            }
        }
        return false;
    }
}
