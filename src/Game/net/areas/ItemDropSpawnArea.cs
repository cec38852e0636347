using Engine.Pictures;
using Engine.Space;

namespace Torvane;

public partial class ItemDropSpawnArea : GameSpawnArea<ItemDropEntity>
{
    private const float RoomAround = 0.5f;
    private const float SomeSteps = 4;
    private const float InSight = 30;
    private const double BetweenLooks = 1;
    private const int MostTries = 8; // in a narrow place something else may lie already

    private static readonly Collider[] around = new Collider[1];
    private static readonly Route way = new();

    /// <summary>Hours from 0 to 24 at which something lies here; over midnight if the first is the later one.</summary>
    public float from;
    public float to = 24;

    private readonly HashSet<ItemDropEntity> lying = [];
    private double nextLook;

    protected override float LeastAbsence => 20;

    protected override int GroundLayerMask => CurrentGameInstance.GetItemDropGroundDetectionLayerMask();

    /// <summary>Guests know the hour, too.</summary>
    public bool IsTime => DayHours.IsBetween(CurrentGameInstance.DayNightTimeUpdater.TimeOfDay, from, to);

    /// <summary>Metres around what lies there in which whoever has to be fought for it lives; 0 if nobody does.</summary>
    public static float FindKeptWithin(Vector3 place)
    {
        var widest = 0f;
        foreach (var area in Scenes.FindAll<ItemDropSpawnArea>())
        {
            if (area.entityTemplate is { KeptWithin: > 0 and var within } && MapPlane.Along(area.Transform.Position - place).Length() < area.randomRadius + SomeSteps)
                widest = Math.Max(widest, within);
        }
        return widest;
    }

    public override void RegisterTemplates()
    {
        base.RegisterTemplates();
        GameInstance.AddItemDropEntities([entityTemplate]);
    }

    protected override void OnLateFrame()
    {
        if (lying.Count > 0 && !IsTime && Time.Now >= nextLook && !IsAnybodyNear())
        {
            foreach (var entity in lying.Where(entity => entity.Exists() && entity.SpawnArea == this)) // one that was taken may lie elsewhere by now
                entity.TakeAway();
            lying.Clear();
        }
        base.OnLateFrame();
    }

    // Nothing vanishes before somebody who has come for it.
    private bool IsAnybodyNear()
    {
        nextLook = Time.Now + BetweenLooks;
        foreach (var player in Scenes.FindAll<BasePlayerCharacterEntity>())
        {
            if (MapPlane.Along(player.EntityTransform.Position - Transform.Position).Length() < InSight)
                return true;
        }
        return false;
    }

    protected override ItemDropEntity? SpawnInternal(ItemDropEntity entityTemplate, int level)
    {
        if (!IsTime || !FindFreePlace(out var position) || Take(entityTemplate, position, GetRandomRotation()) is not { } entity)
            return null;
        entity.SetSpawnArea(this, entityTemplate, level, position);
        entity.InitDropItems();
        BaseGameNetworkManager.Singleton!.Assets.NetworkSpawn(entity.Identity);
        if (to - from < 24)
            lying.Add(entity);
        return entity;
    }

    private bool FindFreePlace(out Vector3 position)
    {
        for (var tries = 0; tries < MostTries; tries++)
        {
            if (GetRandomPosition(out position) && !IsOnTopOfSomething(position) && !IsWithinSomething(position) && !IsTaken(position) && !IsUnderfoot(position) && !IsCutOff(position))
                return true;
        }
        position = default;
        return false;
    }

    // Nobody could tell a herb from the bed that it lies in.
    private bool IsTaken(Vector3 position) =>
        Physics.OverlapSphere(position, RoomAround, around, 1 << CurrentGameInstance.harvestableLayer | 1 << CurrentGameInstance.itemDropLayer) > 0;

    // Where people work or sit at some hour it would lie between their feet.
    private static bool IsUnderfoot(Vector3 position)
    {
        foreach (INeedsOpenGround life in Scenes.FindAll<DailyLife>())
        {
            foreach (var (place, _) in life.OpenGround)
            {
                if (Vector2.DistanceSquared(place, new(position.X, position.Z)) < RoomAround * RoomAround)
                    return true;
            }
        }
        return false;
    }

    // Between the roots of an old tree is ground that no way leads to. In a lake there is none at all: only what belongs there lies there.
    private bool IsCutOff(Vector3 position)
    {
        var isGround = false;
        for (var side = 0; side < 4; side++)
        {
            var (sin, cos) = MathF.SinCos(side * MathF.PI / 2);
            if (!Navigation.FindRoute(position + MapPlane.Across(sin, cos) * SomeSteps, position, way))
                continue;
            if (way.Status == RouteStatus.Complete)
                return false;
            isGround = true;
        }
        return isGround || !IsInLake();
    }

    private bool IsInLake() =>
        FindGroundedPosition(Transform.Position, GROUND_DETECTION_DISTANCE, out var middle) && !Navigation.NearestPoint(middle, RoomAround, out _);

    // Nobody gets below a table. Whoever stands there walks on.
    private bool IsWithinSomething(Vector3 position)
    {
        var layers = ~(1 << CurrentGameInstance.playerLayer | 1 << CurrentGameInstance.monsterLayer);
        return Physics.OverlapSphere(position + Vector3.UnitY * 0.5f, 0.35f, around, layers, Triggers.Ignore) > 0
            || Physics.OverlapSphere(position + Vector3.UnitY, 0.7f, around, layers, Triggers.Ignore) > 0;
    }

    // Roofs and rocks are firm ground, too, but nobody gets up there.
    private bool IsOnTopOfSomething(Vector3 position) =>
        Physics.Raycast(position - 0.2f * Vector3.UnitY, -Vector3.UnitY, GROUND_DETECTION_DISTANCE, out _, GroundLayerMask, Triggers.Ignore);
}
