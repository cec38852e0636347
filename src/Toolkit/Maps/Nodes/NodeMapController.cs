/*
 * Runs a map made of nodes and edges. Init turns the nodes' stored link ids into references, which
 * the route search follows, so it must run before routes are asked for. Move shifts the camera's
 * container over several frames.
 */
namespace Toolkit;

/// <summary>A map of places that are joined, such as a board.</summary>
public abstract partial class NodeMapController<T1, T2, T3, T4, tDecorationData> : BaseMapController<T1, T4, tDecorationData>
    where T1 : BaseMapMasterData<T4, tDecorationData>
    where T2 : BaseNodeMasterData
    where T3 : BaseEdgeMasterData
    where T4 : NodeMapPayload<T2, T3>
    where tDecorationData : BaseDecorationData
{
    public Transform? NodeContainner;
    public Transform? EdgeContainner;

    /// <summary>Carries the camera.</summary>
    [Authored] protected Transform cameraContainner = null!;

    public virtual void Init(T1 masterData)
    {
        this.masterData = masterData;
        // An id without a node becomes null at the same index, which keeps both arrays in step;
        // the route search skips such gaps.
        foreach (var node in masterData.payload.nodes)
            node.ConnectNodes = Array.ConvertAll(node.connectNodeIds ?? [], id => (BaseNodeMasterData?)masterData.payload.GetNode(id));
    }

    public override async Task Move(Vector3 targetPosition, float moveTime)
    {
        if (Vector3.DistanceSquared(cameraContainner.Position, targetPosition) > float.Epsilon)
        {
            for (var timer = 0f; timer < moveTime && !cameraContainner.GameObject.IsDestroyed;)
            {
                timer += Time.Delta;
                // Each step starts from the place reached so far, so with moveTime 1 and frames of
                // 0.25 it covers a quarter, a half, three quarters and then all of what remains.
                cameraContainner.Position = Vectors.Slerp(cameraContainner.Position, targetPosition, timer / moveTime);
                await Wait.Frame;
            }
        }
        // A moveTime of zero skips the loop and jumps straight here.
        cameraContainner.Position = targetPosition;
    }

    /// <summary>Always true; there may be none.</summary>
    public bool TryGetEdgeByNodeId(uint nodeId, out T3[] edges)
    {
        // Matches either end, whatever the edge's direction.
        edges = Array.FindAll(masterData.payload.edges, edge => edge.key.Contains(nodeId));
        return true;
    }
}
