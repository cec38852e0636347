namespace Toolkit;

public abstract partial class NodeMapController<T1, T2, T3, T4, tDecorationData>
{
    /// <summary>
    /// Ways of exactly so many steps, the start first. None turns straight back, and to each end leads one way only, the first
    /// that is found.
    /// </summary>
    public List<uint[]> GetAllPossibleMove(uint currentNodeId, int moveCount)
    {
        List<uint[]> routes = [[currentNodeId]];
        if (moveCount <= 0)
            return routes;
        List<BaseNodeMasterData> ends = masterData.payload.GetNode(currentNodeId) is { } start ? [start] : [];
        if (ends.Count == 0)
            return [];
        for (var step = 0; step < moveCount; step++)
        {
            var isLast = step == moveCount - 1;
            var (longer, furtherEnds) = (new List<uint[]>(), new List<BaseNodeMasterData>());
            var known = new HashSet<(uint Before, uint End)>();
            for (var i = 0; i < routes.Count; i++)
            {
                foreach (var next in ends[i].ConnectNodes ?? [])
                {
                    if (next is null || routes[i].Length > 1 && next.id == routes[i][^2])
                        continue;
                    if (!known.Add((isLast ? 0 : ends[i].id, next.id)))
                        continue;
                    longer.Add([.. routes[i], next.id]);
                    furtherEnds.Add(next);
                }
            }
            (routes, ends) = (longer, furtherEnds);
        }
        return routes;
    }
}
