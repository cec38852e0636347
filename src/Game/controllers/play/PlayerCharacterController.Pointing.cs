using Brevant;
using Engine.Devices;
using Engine.Pictures;
using Engine.Space;

namespace Torvane;

/// <summary>What the pointer points at, and so what a click there does.</summary>
public partial class PlayerCharacterController
{
    private const float PointerReach = 100;
    private const string EdgeTag = "Edge";
    private const float FarthestBehindTrunk = 12;
    private const float RightBehind = 1.5f;
    private const float LightWidth = 0.25f; // from its middle
    private const float LightHeight = 1.9f;

    private static readonly List<ModelView> views = [];

    private enum Purpose
    {
        Walk,
        Click,
        Hold,
    }

    /// <summary>What the pointer points at, nearest first; the hits are in the physics functions.</summary>
    /// <param name="worldPosition2D">Where the pointer is on a flat map.</param>
    public int FindClickObjects(out Vector3 worldPosition2D)
    {
        worldPosition2D = default;
        return CacheGameplayCameraController.Camera is { } camera
            ? _physicFunctions.RaycastPickObjects(
                camera, InputManager.MousePosition(), CurrentGameInstance.GetTargetLayerMask(), PointerReach, out worldPosition2D, Triggers.Default)
            : 0;
    }

    /// <summary>Whom or what a click would go to now, and what for; nothing if it would lead to a place, or nowhere.</summary>
    public ITargetableEntity? FindPointed(out TargetActionType action)
    {
        var pointed = IsPointing ? FindPointed() : default;
        action = pointed.Action;
        return pointed.Entity;
    }

    /// <summary>Also while a skill waits for its place. One points at parts of a body.</summary>
    protected BaseCharacterEntity? FindEnemyUnderPointer() =>
        IsPointingAtAll && FindPointed() is { Action: TargetActionType.Attack, Entity: IDamageableEntity { Entity: BaseCharacterEntity enemy } } ? enemy : null;

    private Pointed FindPointed() =>
        PlayingCharacterEntity?.IsDead() != false || Mouse.IsLocked || UISceneGameplay?.IsPointerOverUIObject() == true
            ? default
            : FindPointed(InputManager.MousePosition(), Purpose.Click, out _);

    /// <summary>Whether the pointer says where to go and whom to fight.</summary>
    protected bool IsPointing => IsPointingAtAll && !UICharacterHotkeys.UsingHotkey.Exists();

    /// <summary>Also where a skill shall fall.</summary>
    protected virtual bool IsPointingAtAll =>
        controllerMode != PlayerCharacterControllerMode.WASD && !ConstructingBuildingEntity.Exists() && UISceneGameplay?.IsForTwo != true && !IsHidden;

    // Nobody sends off a character whom he doesn't see behind a panel. Whoever is bitten has his hands free.
    private bool IsHidden =>
        !PanelAccess.IsNoneOpen
        && PlayingCharacterEntity is { } character
        && CacheGameplayCameraController.Camera is { } camera
        && PanelAccess.Hides(camera.WorldToScreen(character.EntityTransform.Position + Vector3.UnitY))
        && !IsHunted();

    private Pointed FindPointed(Vector3 pointer, Purpose purpose, out Vector3 worldPosition2D)
    {
        // Names and pins are drawn over everything, and stand for whoever bears them.
        var pixel = new Vector2(pointer.X, pointer.Y);
        worldPosition2D = default;
        if (purpose != Purpose.Walk
            && (NavigatorPopup.FindOwnerAt(pixel) ?? NameInWorld.FindOwnerAt(pixel)) is { } named
            && named != PlayingCharacterEntity!.GameObject
            && TryFindUse(named, purpose, out var bearer))
            return CanCallBack(named.Get<BasePlayerCharacterEntity>()) ? bearer : PreferFoe(bearer, purpose, pointer);
        // He lies beside the place where he stood, and where his body still is for everything else.
        if (purpose == Purpose.Click
            && FindFallen() is { } fallen
            && CacheGameplayCameraController.Camera is { } camera
            && IsSeenAt(fallen.GameObject, camera, pointer))
            return PreferFoe(new(fallen, TargetActionType.ClickActivate), purpose, pointer);
        var count = FindClickObjects(out worldPosition2D);
        var (scenery, trunk) = (default(Pointed), default(Pointed));
        for (var i = 0; i < count && scenery.Scenery is null; i++)
        {
            var found = _physicFunctions.GetRaycastObject(i);
            var point = _physicFunctions.GetRaycastPoint(i);
            // Nobody sees where a map ends: whoever clicks there means the sky, or mountains that are far away.
            if (found.Tag == EdgeTag || trunk.Scenery is not null && Vector3.Distance(trunk.Point, point) > FarthestBehindTrunk)
                break;
            if (IsOwnBody(found) || IsLeftOut(found) || IsPastIt(found, pointer, i + 1, count) || IsBesideThing(found, pointer))
                continue;
            if (purpose != Purpose.Walk && TryFindUse(found, purpose, out var meant))
                return PreferFoe(meant, purpose, pointer);
            if (purpose == Purpose.Hold || _physicFunctions.GetRaycastIsTrigger(i))
                continue;
            var seen = new Pointed(null, default, found, point, _physicFunctions.GetRaycastNormal(i));
            if (!IsLookedPast(found))
                scenery = seen;
            else if (trunk.Scenery is null)
                trunk = seen;
        }
        if (purpose == Purpose.Click && FindBesidePointer(pointer) is { } missed && TryFindUse(missed, purpose, out var beside))
            return beside;
        // Nobody means to go round a fence for the ground at its foot.
        return scenery.Scenery is null || trunk.Scenery is not null && MapPlane.Along(scenery.Point - trunk.Point).Length() < RightBehind
            ? trunk
            : scenery with { Scenery = trunk.Scenery ?? scenery.Scenery };
    }

    // Nobody chats, fells trees or hunts hares while a foe is at hand.
    private Pointed PreferFoe(Pointed meant, Purpose purpose, Vector3 pointer)
    {
        var isPerson = meant.Action == TargetActionType.ClickActivate && IsSomebody(meant.Entity!.EntityGameObject);
        // Whoever helps a friend means his foe: the two are a blade's length apart.
        var isBeset = (meant.Entity as IGameEntity)?.Entity is BasePlayerCharacterEntity friend && !friend.IsDead() && IsBeset(friend);
        var isGame = (meant.Entity as IGameEntity)?.Entity is BaseCharacterEntity game && IsGameInFight(game);
        return purpose == Purpose.Click
            && (isPerson || isGame || meant.Entity is HarvestableEntity)
            && FindFoeAround(pointer, isPerson && (isBeset || !PlayingCharacterEntity!.IsWeaponsSheathed), isGame || isBeset ? MetresBesideFoe : HandsWidth) is { } foe
            && TryFindUse(foe.GameObject, purpose, out var fought)
                ? fought
                : meant;
    }

    private bool TryFindUse(GameObject found, Purpose purpose, out Pointed pointed)
    {
        pointed = default;
        if (purpose == Purpose.Hold)
        {
            if (found.Get<IHoldActivatableEntity>() is not { } held || !held.CanHoldActivate())
                return false;
            pointed = new(held, TargetActionType.HoldClickActivate);
            return true;
        }
        // From behind one sees only the stones around the light.
        var entity = found.Get<ITargetableEntity>() ?? found.GetInParent<WarpPortalEntity>();
        if (entity is null || !entity.Exists() || entity.NotBeingSelectedOnClick())
            return false;
        if (entity is IActivatableEntity activatable && activatable.CanActivate())
            pointed = new(entity, activatable.ShouldBeAttackTarget() || IsDuelledWith(entity) ? TargetActionType.Attack : TargetActionType.ClickActivate);
        else if (entity is IPickupActivatableEntity pickup && pickup.CanPickupActivate())
            pointed = new(entity, TargetActionType.ClickActivate);
        else if (entity is IDamageableEntity damageable && !damageable.IsHideOrDead())
            pointed = new(entity, TargetActionType.Attack);
        else if (entity is BaseMonsterCharacterEntity fallen && FindLootOf(fallen) is { } loot)
            pointed = new(loot, TargetActionType.ClickActivate);
        return pointed.Entity is not null;
    }

    /// <summary>What a click on it would do.</summary>
    protected bool UseAsIfClicked(BaseGameEntity thing)
    {
        if (!TryFindUse(thing.GameObject, Purpose.Click, out var use))
            return false;
        _didActionOnTarget = false;
        Follow(use.Entity!, use.Action);
        return true;
    }

    // Also while the seconds are still counted: nobody wants to walk up to him then.
    protected bool IsDuelledWith(ITargetableEntity entity) =>
        PlayingCharacterEntity!.Dueling is { IsDueling: true, DuelingCharacter: { } opponent } && entity.EntityGameObject == opponent.GameObject;

    /// <summary>Whether what lies behind it is meant.</summary>
    protected virtual bool IsLookedPast(GameObject found) => false;

    // The character stands in the middle of the picture, or sits there on a horse: what is meant lies behind.
    private bool IsOwnBody(GameObject found) =>
        found.Get<IGameEntity>()?.Entity is { } body
        && (body == PlayingCharacterEntity || body == PlayingCharacterEntity?.PassengingVehicleEntity?.Entity);

    // What is below the ground in the scene says nothing about the ground itself.
    private bool IsLeftOut(GameObject found)
    {
        if (CacheGameplayCameraController.Camera is not { } camera)
            return false;
        if (found.Get<IGameEntity>() is not { Entity.GameObject: var owner } || found.GetInParent<PlantedThing>() is not null)
            return Scenery.IsLeftOut(found, camera);
        return (BodyView.Find(owner) ?? owner.GetInChildren<ModelView>()) is { } view && Sightline.IsLeftOut(view, camera);
    }

    // Bodies and trees take more room than is seen of them. Whoever points past one at something that lies or somebody who stands behind it
    // means that.
    private bool IsPastIt(GameObject found, Vector3 pointer, int next, int count)
    {
        var body = found.Get<IGameEntity>()?.Entity;
        if (body is not (BaseCharacterEntity or NpcEntity or HarvestableEntity) || CacheGameplayCameraController.Camera is not { } camera)
            return false;
        while (next < count && !IsSeenBehind(_physicFunctions.GetRaycastObject(next), found, camera, pointer))
            next++;
        if (next == count)
            return false;
        return !IsSeenAt(body is HarvestableEntity ? body.GameObject : found, camera, pointer);
    }

    private bool IsSeenBehind(GameObject other, GameObject found, Camera camera, Vector3 pointer) =>
        other.Get<IPickupActivatableEntity>() is not null && !IsBesideThing(other, pointer)
        || other.Get<IGameEntity>()?.Entity is (BaseCharacterEntity or NpcEntity) and var somebody
        && somebody != found.Get<IGameEntity>()!.Entity
        && somebody != PlayingCharacterEntity
        && IsSeenAt(somebody.GameObject, camera, pointer);

    // What lies about stands still: only who points at what is seen of it means it, not the ground around. Of a horse one hits the box around it.
    private bool IsBesideThing(GameObject found, Vector3 pointer)
    {
        var thing = found.Get<IPickupActivatableEntity>() is null ? FindVehicle(found)?.GameObject : found;
        return thing?.GetInChildren<ModelView>() is not null && CacheGameplayCameraController.Camera is { } camera && !IsSeenAt(thing, camera, pointer);
    }

    private static VehicleEntity? FindVehicle(GameObject found) => found.Get<IGameEntity>()?.Entity as VehicleEntity;

    private static bool IsSeenAt(GameObject found, Camera camera, Vector3 pointer)
    {
        camera.ScreenToRay(new Vector2(pointer.X, pointer.Y), out var origin, out var direction);
        views.Clear();
        found.GetAllInChildren(views);
        foreach (var view in views)
        {
            if (view.IsMetBy(origin, direction))
                return true;
        }
        return found.GetInChildren<Particles>() is not null
            && found.Get<ItemDropIndicator>() is null // what only glitters has no light above it
            && IsInLight(found.Transform.Position - origin, direction);
    }

    // What has been left behind is found by the light above it, so a click on that means the thing.
    private static bool IsInLight(Vector3 way, Vector3 direction)
    {
        var ahead = new Vector2(direction.X, direction.Z);
        var foot = new Vector2(way.X, way.Z);
        var share = Vector2.Dot(foot, ahead) / MathF.Max(ahead.LengthSquared(), 1e-6f);
        return share > 0
            && Vector2.Distance(foot, ahead * share) < LightWidth
            && direction.Y * share - way.Y is > 0 and < LightHeight;
    }

    /// <param name="Scenery">What does nothing but stand there; then the point is the place.</param>
    private readonly record struct Pointed(
        ITargetableEntity? Entity, TargetActionType Action, GameObject? Scenery = null, Vector3 Point = default, Vector3 Normal = default);
}
