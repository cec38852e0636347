using Engine.Space;

namespace Torvane;

public partial class MonsterSpawnArea : GameSpawnArea<BaseMonsterCharacterEntity>
{
    // Nobody sees a beast come out of nothing beside him.
    private const float DistanceToPlayers = 9;

    // Nor two of them in one another.
    private const float DistanceToBeasts = 2.5f;
    private const int MostTries = 16;

    // Beside the first of each pack.
    private static readonly int[] mates = [2, 0, 1];

    private static readonly Route way = new();
    private static readonly Collider[] near = new Collider[1];

    /// <summary>What older maps have in place of the template.</summary>
    public BaseMonsterCharacterEntity? monsterCharacterEntity;

    /// <summary>Whose side the monsters are on.</summary>
    public Faction? faction;

    /// <summary>Metres within which two or three of them live, and then one alone; 0 if each has a place of its own.</summary>
    public float packRadius;

    private Vector3 pack;
    private int packs;
    private int missing;

    protected override int GroundLayerMask => CurrentGameInstance.GetGameEntityGroundDetectionLayerMask();

    protected override void OnCreated()
    {
        base.OnCreated();
        MigrateAsset();
    }

    public void MigrateAsset() => Migrate(ref monsterCharacterEntity);

    public override void RegisterTemplates()
    {
        base.RegisterTemplates();
        GameInstance.AddCharacterEntities([entityTemplate]);
    }

    /// <summary>From how far somebody who lives here attacks, of those that have at least that level; 0 if nobody does.</summary>
    public float FindSight(int leastLevel)
    {
        var sight = 0f;
        if (maxLevel >= leastLevel)
            Look(entityTemplate);
        foreach (var data in spawningTemplates)
        {
            if (data.level >= leastLevel)
                Look(data.entityTemplate);
        }
        return sight;

        void Look(BaseMonsterCharacterEntity? kind)
        {
            if (kind.Exists() && kind.Characteristic == MonsterCharacteristic.Aggressive)
                sight = MathF.Max(sight, kind.CharacterDatabase.VisualRange);
        }
    }

    protected override BaseMonsterCharacterEntity? SpawnInternal(BaseMonsterCharacterEntity entityTemplate, int level)
    {
        if (!FindRoom(entityTemplate, out var position) || IsAt(position, DistanceToPlayers, 1 << CurrentGameInstance.playerLayer | 1 << CurrentGameInstance.playingLayer))
            return null;
        var rotation = GetRandomRotation();
        if (Take(entityTemplate, position, rotation) is not { } entity)
            return null;
        if (!entity.FindGroundedPosition(position, GROUND_DETECTION_DISTANCE, out position) || !IsWithinReach(position))
        {
            entity.GameObject.Destroy();
            return null;
        }
        entity.Level = level;
        entity.faction = faction;
        entity.SetSpawnArea(this, entityTemplate, level, position);
        entity.Teleport(position, rotation, false);
        entity.InitStats();
        BaseGameNetworkManager.Singleton!.Assets.NetworkSpawn(entity.Identity);
        return entity;
    }

    // Where the area is too small for all of them some stand closer.
    private bool FindRoom(BaseMonsterCharacterEntity kind, out Vector3 position)
    {
        var joins = missing > 0;
        if (joins)
            missing--; // also if there is no room, or nobody would ever live elsewhere
        for (var tries = 0; joins ? FindPlaceInPack(out position) : GetRandomPosition(out position); tries++)
        {
            if (tries < MostTries && (IsAt(position, DistanceToBeasts, 1 << CurrentGameInstance.monsterLayer) || !RoomToRest.IsAt(position, kind)))
                continue;
            if (packRadius > 0 && !joins)
                (pack, missing) = (position, mates[packs++ % mates.Length]);
            return true;
        }
        return false;
    }

    private bool FindPlaceInPack(out Vector3 position) =>
        FindGroundedPosition(pack + MapPlane.Across(SharedRandom.Range(-1f, 1f) * packRadius, SharedRandom.Range(-1f, 1f) * packRadius), GROUND_DETECTION_DISTANCE, out position)
        && !PhysicUtils.IsWall(position, GroundLayerMask);

    private static bool IsAt(Vector3 position, float distance, int layers) => Physics.OverlapSphere(position, distance, near, layers) > 0;

    // The top of a rock is firm ground, too, but nobody comes down from there, or up.
    private bool IsWithinReach(Vector3 position) =>
        MapPlane.IsFlat
        || !FindGroundedPosition(Transform.Position, GROUND_DETECTION_DISTANCE, out var middle)
        || Navigation.FindRoute(middle, position, way) && way.Status == RouteStatus.Complete;
}
