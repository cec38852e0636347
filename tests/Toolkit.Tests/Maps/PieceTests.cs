/// <summary>
/// Checks that a map builds its pieces from parallel lists of keys and positions, and that a
/// decoration takes its place, turn and size from its data. Land opens up the protected container
/// and pieces of the map; the container must be set before the object wakes. Init hands back a task
/// that ends later, so the pieces are looked at after Finish has run it to its end.
/// </summary>
public class PieceTests : EngineTest
{
    [Fact]
    public void MapsAreMadePieceByPiece()
    {
        ContentFolder.Open("template Hill\n\ntemplate Lake");
        var item = new GameObject("Map");
        item.SetActive(false);
        var map = item.Add<Land>();
        map.Container = item.Transform;
        item.SetActive(true);
        // The map is moved away from the origin to show that its own place is not added to the
        // positions of the pieces.
        item.Transform.Position = new Vector3(0, 5, 0);
        var end = map.Init(
            new() { payload = new() { keys = ["Hill", "Lake", "Sea", "Hill"], positions = [new(new Vector3(1, 2, 3)), new(new Vector3(4, 0, 0))] } });
        Assert.False(end.IsCompleted);
        Finish(end);
        // No template is called Sea. Its slot stays null rather than closing up, so an index means
        // the same in keys and pieces.
        Assert.Equal(["Hill", "Lake", null, "Hill"], map.Pieces.Select(piece => piece?.Name));
        // There are four keys but two positions; the last Hill has none and goes to zero.
        Assert.Equal([new Vector3(1, 2, 3), new Vector3(4, 0, 0), Vector3.Zero], map.Pieces.OfType<GameObject>().Select(piece => piece.Transform.Position));

        var stone = new GameObject("Stone").Add<Decoration>();
        stone.Init(new BaseDecorationData { id = 3, position = new(new Vector3(1, 0, 0)), rotation = new(new Vector3(0, 90, 0)), scale = new(Vector3.One) });
        Assert.Equal((3u, Vector3.UnitX, Vector3.One), (stone.Id, stone.Transform.Position, stone.Transform.LocalScale));
        Assert.Equal(90, stone.Transform.Euler.Y, 0.01f);
    }

    private sealed class Decoration : DecorationObject<BaseDecorationData>;

    private sealed class Land : Object3DMapController<BaseMapMasterData<Object3DMapPayload, BaseDecorationData>, Object3DMapPayload, BaseDecorationData>
    {
        public Transform Container { set => mapContainner = value; }

        public GameObject?[] Pieces => mapObjects;

        public override bool TryGetMousePositionOnMap(out Vector3 position)
        {
            position = default;
            return false;
        }

        public override Task Move(Vector3 targetPosition, float moveTime) => Task.CompletedTask;

        protected override void OnAwake() { }
    }
}
