/*
 * Finds what a missile meets between two frames and decides whether it wounds, explodes, sticks,
 * breaks or flies on. HitDetect sweeps from the last position to the present one and gives each
 * find to TriggerEnter, which lets own cover and allies pass and otherwise finishes the flight
 * with End. From then on _destroying turns further finds away. Explode reaches the boxes around it
 * through FindAndApplyDamage. Both ways note entities in _alreadyHitObjects, so that one with
 * several boxes is wounded once a flight.
 */
using System.Diagnostics.CodeAnalysis;
using Engine.Space;

namespace Torvane;

// What it meets on its way.
public partial class MissileDamageEntity
{
    /// <summary>
    /// Shared by all missiles and overwritten by each sweep, so its entries hold only until the
    /// next one. A sweep reports at most 8 hits.
    /// </summary>
    private static readonly Hit[] _hits3D = new Hit[8];
    private static readonly Collider[] _exploded = new Collider[256];

    /// <summary>
    /// Ids of entities, not of boxes; Setup empties it, since the missile is reused.
    /// </summary>
    protected readonly HashSet<uint> _alreadyHitObjects = [];

    /// <summary>
    /// Place of the contact being handled. HitDetect sets it before TriggerEnter, which uses it for
    /// the cover test, the arrow and the effects.
    /// </summary>
    private Vector3 _metAt;
    private GameObject? _ownCover; // which it flies through

    // Trees so near to the archer aren't seen, because they would hide him.
    private const float OwnCover = 2.5f;

    /// <summary>
    /// How far from the aim point the line of flight may pass and still count as aimed at it.
    /// </summary>
    private const float HeartsWidth = 0.12f;

    public virtual void HitDetect()
    {
        if (_destroying)
            return;
        if (_previousPosition is { } previous)
        {
            var count = Sweep(previous, Transform.Position, CurrentGameInstance.GetDamageEntityHitLayerMask());
            for (var i = 0; i < count; i++)
            {
                // At distance 0 the sweep began inside the collider and there is no point of
                // entry, so the missile's own position is taken.
                _metAt = _hits3D[i].Distance > 0 ? _hits3D[i].Point : Transform.Position;
                TriggerEnter(_hits3D[i].GameObject);
            }
        }
        _previousPosition = Transform.Position;
    }

    public virtual void TriggerEnter(GameObject other)
    {
        if (_destroying || other.TryGet<IUnHittable>(out _) || other == _ownCover)
            return;
        if (IsOwnCover(other, _instigator, _metAt))
        {
            _ownCover = other; // also where a thick trunk ends farther away
            return;
        }
        // A hit box that is refused here, such as an ally's or one beside the locked target, goes
        // to the else branch, where its layer lets the missile pass.
        if (FindTargetHitBox(other, true, out var target))
        {
            // An exploding missile doesn't wound the target directly, as the blast finds it along
            // with its neighbours.
            if (explodeDistance > 0)
                Explode();
            else if (_alreadyHitObjects.Add(target.DamageableEntity.ObjectId))
            {
                // Has to be set before the damage is applied, so that it is known by then. The
                // last argument is true if the player here shot at somebody else who is still
                // alive.
                target.DamageableEntity.latestArrow = new MetArrow(this, _metAt, _instigator, _isOwn && _meant.Exists() && !_meant.IsDead() && _meant != target.DamageableEntity);
                ApplyDamageTo(FindMeantPart(target));
            }
        }
        else
        {
            // Through allies, and through what rays don't see either.
            if (CurrentGameInstance.IsDamageableLayer(other.Layer) || CurrentGameInstance.IgnoreRaycastLayersValues.Contains(other.Layer))
                return;
            if (explodeDistance > 0)
                Explode();
            StayIn(other);
        }
        End();
    }

    // Stone breaks it.
    private void StayIn(GameObject other)
    {
        // Without a window nobody would see the arrow or the splinters.
        if (!MainLoop.HasWindow)
            return;
        if (stuckInGround.Exists() && (other.TryGet<TerrainCollider>(out _) || other.Layer == CurrentGameInstance.harvestableLayer))
            PoolSystem.GetInstance(stuckInGround, _metAt, Transform.Rotation);
        else if (broken.Exists())
            PoolSystem.GetInstance(broken, _metAt, Angles.FromTo(Vector3.UnitY, -Transform.Forward));
    }

    // Of a beast that comes running the head is met first, also by what flies at its heart. Only who aims at the head hits it.
    private DamageableHitBox FindMeantPart(DamageableHitBox met)
    {
        if (met.Position != HitBoxPosition.Head)
            return met;
        var besideHeart = FindDistance(met.OpponentAimTransform.Position);
        // The head counts only if the flight passes clear of the aim point and nearer to the
        // head's centre. Passing 0.4 from the aim point and 0.1 from the head hits the head;
        // passing 0.1 from the aim point goes to the body.
        if (besideHeart > HeartsWidth && besideHeart > FindDistance(met.Bounds.Centre))
            return met;
        return Array.Find(met.DamageableEntity.HitBoxes, box => box.Position == HitBoxPosition.Body) ?? met;
    }

    /// <summary>
    /// Distance from the line of flight, not from the missile: the cross product with a direction
    /// of length 1 leaves only the sideways part. A place 3 ahead and 0.2 aside gives 0.2.
    /// </summary>
    private float FindDistance(Vector3 place) => Vector3.Cross(place - Transform.Position, Transform.Forward).Length();

    /// <summary>A tree beside which a player stands doesn't stop what he shoots.</summary>
    public static bool IsOwnCover(GameObject other, EntityInfo shooter, Vector3 place) =>
        other.Layer == GameInstance.Singleton.harvestableLayer
        && shooter.TryGetEntity(out BasePlayerCharacterEntity? player)
        && Vector3.Distance(player.EntityTransform.Position with { Y = 0 }, place with { Y = 0 }) < OwnCover;

    public virtual bool FindTargetHitBox(GameObject other, bool checkLockingTarget, [NotNullWhen(true)] out DamageableHitBox? target)
    {
        target = null;
        if (other.TryGet<IUnHittable>(out _) || !other.TryGet<DamageableHitBox>(out var hitBox) || hitBox.IsDead())
            return false;
        if (hitBox.DamageableEntity.ObjectId == _instigator.ObjectId || !hitBox.CanReceiveDamageFrom(_instigator))
            return false;
        // Compares entities, because the lock may be on another box of the same one.
        if (checkLockingTarget && _lockingTarget.Exists() && _lockingTarget.Entity != hitBox.Entity)
            return false;
        target = hitBox;
        return true;
    }

    public virtual bool FindAndApplyDamage(GameObject other, bool checkLockingTarget, HashSet<uint> alreadyHitObjects)
    {
        // The id is added only once the target has passed the test, so a refused box leaves the
        // set as it was.
        if (!FindTargetHitBox(other, checkLockingTarget, out var target) || !alreadyHitObjects.Add(target.DamageableEntity.ObjectId))
            return false;
        ApplyDamageTo(target);
        return true;
    }

    public virtual void Explode()
    {
        if (_isExploded)
            return;
        // Set even if there is no blast, because OnPhysicsStep stops the body by this flag.
        _isExploded = true;
        if (explodeDistance <= 0)
            return;
        onExploded.Invoke();
        ExplodeApplyDamage();
    }

    public virtual void ExplodeApplyDamage()
    {
        // The lock is ignored below: whoever stands within explodeDistance is wounded if the
        // shooter may harm him.
        var count = Physics.OverlapSphere(Transform.Position, explodeDistance, _exploded, CurrentGameInstance.GetDamageableLayerMask());
        for (var i = 0; i < count; i++)
            FindAndApplyDamage(_exploded[i].GameObject, false, _alreadyHitObjects);
    }

    protected ReadOnlySpan<Hit> Hits(int count) => _hits3D.AsSpan(0, count);

    protected int Sweep(Vector3 from, Vector3 to, int layerMask)
    {
        var way = to - from;
        var distance = way.Length();
        // Too short a way has no direction, and dividing by its length would spoil the cast.
        if (distance <= 1e-5f)
            return 0;
        way /= distance;
        return LeaveOutSurroundings(hitDetectionMode switch
        {
            HitDetectionMode.SphereCast => Physics.SphereCast(from, sphereCastRadius, way, distance, _hits3D, layerMask, inside: true),
            HitDetectionMode.BoxCast => Physics.BoxCast(from, boxCastSize / 2, Transform.Rotation, way, distance, _hits3D, layerMask, inside: true),
            _ => Physics.Raycast(from, way, distance, _hits3D, layerMask, inside: true),
        });
    }

    // Whoever has run over it since the last frame is hit. The area that it was shot in isn't.
    private static int LeaveOutSurroundings(int count)
    {
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            // Moves what is kept to the front of the same array; kept never runs ahead of i, so no
            // unread entry is lost. Of an area at 0, a hit box at 0 and a wall at 3, the last two
            // stay.
            if (_hits3D[i].Distance > 0 || _hits3D[i].GameObject.TryGet<DamageableHitBox>(out _))
                _hits3D[kept++] = _hits3D[i];
        }
        return kept;
    }
}
