namespace Torvane;

/// <summary>Something that a player built, as a record or in the world.</summary>
public partial interface IBuildingSaveData
{
    string Id { get; set; }
    string ParentId { get; set; }
    int EntityId { get; set; }
    int CurrentHp { get; set; }

    /// <summary>Seconds.</summary>
    float RemainsLifeTime { get; set; }

    bool IsLocked { get; set; }

    /// <summary>Leave it empty in what players' clients get.</summary>
    string LockPassword { get; set; }

    Vec3 Position { get; set; }

    /// <summary>Degrees.</summary>
    Vec3 Rotation { get; set; }

    string CreatorId { get; set; }
    string CreatorName { get; set; }
    string ExtraData { get; set; }

    /// <summary>It belongs to the map and is found there by its id.</summary>
    bool IsSceneObject { get; set; }
}
