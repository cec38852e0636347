/*
 * Builds a fixed map of eleven places and the ways between them. Make adds the nodes first,
 * because its second loop looks both ends of a way up by id.
 */
namespace Showroom;

internal sealed class PlaceData : BaseNodeMasterData;

internal sealed class BoardPlaces : NodeMapPayload<PlaceData, BaseEdgeMasterData>;

internal sealed class BoardMap : BaseMapMasterData<BoardPlaces, BaseDecorationData>
{
    /// <summary>
    /// X and Y here become X and Z on the ground, with the height left at 0.
    /// </summary>
    private static readonly Vector2[] places =
    [
        new(-6, -2), new(-3.4f, -3.2f), new(-3.6f, 0.2f), new(-4.6f, 3), new(-0.6f, -1.6f), new(-0.8f, 2.2f), new(2, -3.4f), new(2.4f, 0.4f),
        new(2.2f, 3.8f), new(5, -1.6f), new(5.4f, 2.2f),
    ];

    /// <summary>
    /// Ids count from 1, so (1, 2) joins places[0] and places[1], and no id may exceed
    /// places.Length.
    /// </summary>
    private static readonly (uint From, uint To)[] ways =
    [
        (1, 2), (1, 3), (3, 4), (2, 5), (3, 5), (3, 6), (4, 6), (5, 7), (5, 8), (6, 8), (6, 9), (7, 10), (8, 10), (8, 11), (9, 11), (10, 11),
    ];

    public static BoardMap Make()
    {
        var map = new BoardMap { payload = new BoardPlaces() };
        for (var i = 0; i < places.Length; i++)
            map.payload.Add(new PlaceData { id = (uint)i + 1, position = new Vector3Cm(new Vector3(places[i].X, 0, places[i].Y)) });
        foreach (var (from, to) in ways)
        {
            var (start, end) = (map.payload.GetNode(from)!, map.payload.GetNode(to)!);
            // A way is walked in both directions, yet it gets just one edge.
            start.Connect(end);
            end.Connect(start);
            map.payload.Add(new BaseEdgeMasterData { key = new EdgeKey(from, to), wayPoints = [start.position, end.position] });
        }
        return map;
    }
}
