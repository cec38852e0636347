using Engine.Pictures;
using Engine.Space;

namespace Torvane;

/// <summary>A part of a map in which things find a place by chance.</summary>
public partial class GameArea : Component, INeedsOpenGround
{
    public const float GROUND_DETECTION_DISTANCE = 100;

    private const float MiddleRoom = 3;

    private static readonly Hit[] s_findGroundRaycastHits = new Hit[10];

    public GameAreaType type;

    /// <summary>Half the width.</summary>
    public float randomRadius = 5;

    public float squareSizeX = 10;
    public float squareSizeZ = 10;

    /// <summary>Around all places that it may give.</summary>
    public Bounds Bounds => new(Transform.Position, type == GameAreaType.Radius ? new Vector3(randomRadius * 2) : MapPlane.Across(squareSizeX, squareSizeZ));

    public GameInstance CurrentGameInstance => GameInstance.Singleton;

    // Whatever appears farther out finds a way around a rock. Ways to it are sought from the middle.
    IEnumerable<(Vector2 Place, float Room)> INeedsOpenGround.OpenGround =>
        [(new Vector2(Transform.Position.X, Transform.Position.Z), Math.Min(randomRadius, MiddleRoom))];

    /// <summary>On servers and clients, so that both know what will be spawned.</summary>
    public virtual void RegisterTemplates() { }

    protected virtual int GroundLayerMask => Physics.AllLayers;

    /// <summary>False if there is no ground below or above, or only a wall.</summary>
    public bool GetRandomPosition(out Vector3 position)
    {
        position = Transform.Position;
        if (type == GameAreaType.Radius)
            position += MapPlane.Across(SharedRandom.Range(-1f, 1f) * randomRadius, SharedRandom.Range(-1f, 1f) * randomRadius);
        else if (type == GameAreaType.Square)
            position += MapPlane.Across(SharedRandom.Range(-0.5f, 0.5f) * squareSizeX, SharedRandom.Range(-0.5f, 0.5f) * squareSizeZ);
        return FindGroundedPosition(position, GROUND_DETECTION_DISTANCE, out position) && !PhysicUtils.IsWall(position, GroundLayerMask);
    }

    public Quaternion GetRandomRotation() => MapPlane.RandomTurn();

    public bool FindGroundedPosition(Vector3 fromPosition, float findDistance, out Vector3 result) =>
        PhysicUtils.FindGroundedPosition(fromPosition, s_findGroundRaycastHits, findDistance, GroundLayerMask, out result);
}
