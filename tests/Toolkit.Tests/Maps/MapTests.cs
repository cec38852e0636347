/*
 * Checks the map data structures: walking over linked nodes, edge keys that ignore direction, the
 * node editor and the tiles covered by buildings. Nodes hold their links twice, as ids that can be
 * stored and as references to other nodes, and several tests look at how the two are kept in step.
 * The nested classes close the generic types and add no behaviour of their own to what is tested.
 */
using Engine.Storage;

public class MapTests : EngineTest
{
    /// <summary>
    /// A way has exactly the given number of steps and does not turn straight back, so AB has none
    /// of 2. The rows expect one way for each end: ABDE is listed but ACDE is not, since both end
    /// at E, and ABCA stands for ACBA too. An unknown start gives an empty result.
    /// </summary>
    [Theory]
    [InlineData("AB BC", 'A', 2, "ABC")]
    [InlineData("AB BC", 'B', 1, "BA BC")]
    [InlineData("AB BC", 'A', 0, "A")]
    [InlineData("AB BC CA", 'A', 2, "ABC ACB")]
    [InlineData("AB BC CA", 'A', 3, "ABCA")]
    [InlineData("AB AC BD CD DE", 'A', 3, "ABDC ABDE ACDB")]
    [InlineData("AB", 'A', 2, "")]
    [InlineData("AB", 'X', 1, "")]
    public void WaysAreFound(string links, char start, int steps, string expected)
    {
        var payload = new NodeMapPayload<Node, BaseEdgeMasterData>();
        foreach (var letter in links.Where(char.IsLetter).Distinct().Order())
            payload.Add(new Node { id = letter });
        // Connect works in one direction, so each link is also added reversed. Sorting them makes
        // neighbours come in alphabetical order, on which the order of the expected ways rests.
        foreach (var link in links.Split(' ').SelectMany(link => new[] { link, $"{link[1]}{link[0]}" }).Order())
            payload.GetNode(link[0])!.Connect(payload.GetNode(link[1])!);
        // With the references gone, Init has to rebuild them from the stored ids.
        foreach (var node in payload.nodes)
            node.ConnectNodes = null; // as loaded
        var board = new GameObject("Board").Add<Board>();
        board.Init(new() { payload = payload });
        Assert.Equal(expected, string.Join(' ', board.GetAllPossibleMove(start, steps).Select(way => string.Concat(way.Select(id => (char)id)))));
    }

    [Fact]
    public void EdgesHaveNoDirectionInTheirNames()
    {
        EdgeKey key = new(3, 7), turned = new(7, 3);
        EdgeKey? none = null;
        Assert.True(key == turned && !(key != turned) && key.Equals((object)turned) && key.GetHashCode() == turned.GetHashCode());
        // Against null both == and != give false, so neither operator serves as a null test for a
        // key.
        Assert.False(none == null || none != null || key == none);
        // An id at neither end, such as 9, gets the first one, 3.
        Assert.Equal((7u, 3u, 3u), (key.GetOtherId(3), key.GetOtherId(7), key.GetOtherId(9)));
        var read = Json.FromJson<BaseEdgeMasterData>(Json.ToJson(new BaseEdgeMasterData { key = key, direction = 1 }))!;
        Assert.Equal(("(3, 7)", 1u), (read.key.ToString(), (uint)read.DirectionType));
    }

    [Fact]
    public void LinksVanishWithTheirPlace()
    {
        // c knows its neighbours by id alone; its references were never set, and removing b has to
        // cope with that.
        Node a = new() { id = 1 }, b = new() { id = 2 }, c = new() { id = 3, connectNodeIds = [2, 1] };
        a.Connect(b);
        // A second link to the same node must not add its id twice.
        a.Connect(b);
        Assert.Equal([2u], a.connectNodeIds!);
        var editor = new Editor();
        editor.Add(a);
        editor.Add(b);
        editor.Add(c);
        editor.Remove(b);
        Assert.Empty(a.connectNodeIds!);
        Assert.Empty(a.ConnectNodes!);
        Assert.Equal([1u], c.connectNodeIds);
        Assert.Equal([1u, 3u], editor.nodeDict.Keys);

        var stored = Json.FromJson<Node>("""{"id":4,"payload":{"shop":[1,2]}}""")!;
        // The payload keeps whatever JSON it was given, whatever its shape.
        Assert.Equal("""{"shop":[1,2]}""", stored.payload!.ToString());
    }

    [Fact]
    public void TilesKnowWhatCoversThem()
    {
        var area = new BuildModeArea<BuildModeObjectData<Kind>, Kind>();
        var hut = new BuildModeObjectData<Kind> { id = "hut", startTile = 5, area = [new(0, 0), new(1, 0), new(0, 1)] };
        var well = new BuildModeObjectData<Kind> { id = "well", startTile = 6, area = [new(0, 0)] };
        area.Init([hut, well], 4, 3, 1);
        // Rows are 4 wide and a step of 1 in y goes back one row, so hut's (0, 1) lands on 5 - 4 =
        // 1. Its (1, 0) falls on 6, which well takes over because it comes later in the list.
        Assert.Equal(". hut2 . . . hut0 well0 . . . . .", string.Join(' ', area.Tiles.Select(tile => tile is null ? "." : tile.objectId + tile.areaIndex)));
        // Four tiles end at index 3, so the start tile 5 lies outside.
        Assert.Throws<IndexOutOfRangeException>(() => area.Init([hut], 2, 2, 1));
    }

    private sealed class Node : BaseNodeMasterData;

    private sealed class Editor : BaseNodeEditor<Node>;

    private sealed class Board : NodeMapController<
        BaseMapMasterData<NodeMapPayload<Node, BaseEdgeMasterData>, BaseDecorationData>, Node, BaseEdgeMasterData,
        NodeMapPayload<Node, BaseEdgeMasterData>, BaseDecorationData>
    {
        public override bool TryGetMousePositionOnMap(out Vector3 position)
        {
            position = default;
            return false;
        }

        protected override void OnAwake() { }
    }
}
