/*
 * Runs a small board game on a node map. Init builds the ways, places, piece and step tabs, then
 * FindRoutes works out where the piece can go. OnFrame lights those places and starts Go on a
 * click, and Go moves the piece and calls FindRoutes again at the end. The routes dictionary is
 * the state they share: while it is empty nothing lights up or can be clicked, which keeps two
 * moves from overlapping.
 */
using Engine.Devices;

namespace Showroom;

/// <summary>A piece on a map of places. It goes exactly as many steps as are chosen, to one of the places that light up.</summary>
internal sealed class Board : NodeMapController<BoardMap, PlaceData, BaseEdgeMasterData, BoardPlaces, BaseDecorationData>
{
    private const float SecondsForStep = 0.35f;
    private const int MostSteps = 3;

    private readonly Dictionary<uint, Place> places = [];

    /// <summary>By where they end. None while the piece is on its way.</summary>
    private Dictionary<uint, uint[]> routes = [];

    private Transform piece = null!;
    /// <summary>
    /// Init looks this up in places, so the map needs a place with id 1.
    /// </summary>
    private uint at = 1;
    private int steps = 1;

    public static void Show()
    {
        var view = new GameObject("View").Transform;
        Room.Open(new Vector3(0, 9, -9), new Vector3(0, 0, -0.9f)).Transform.SetParent(view);
        var board = new GameObject("Board").Add<Board>();
        board.cameraContainner = view;
        board.Init(BoardMap.Make());
    }

    public override void Init(BoardMap masterData)
    {
        base.Init(masterData);
        foreach (var edge in masterData.payload.edges)
            new GameObject($"{edge.key}", GameObject).Add<Way>().Init(edge);
        foreach (var node in masterData.payload.nodes)
        {
            var place = places[node.id] = new GameObject($"Place {node.id}", GameObject).Add<Place>();
            place.Init(node);
        }
        piece = MakePiece(GameObject);
        piece.Position = places[at].Transform.Position;
        AddChoice();
        FindRoutes();
    }

    public override bool TryGetMousePositionOnMap(out Vector3 position)
    {
        Camera.Main!.ScreenToRay(Mouse.Position, out var origin, out var direction);
        // Follows the ray to height zero: from height 9 with direction.Y -0.5 it goes 18 lengths
        // along. A level or rising ray gives a useless point, which the return value of false
        // rules out.
        position = origin - direction * (origin.Y / direction.Y);
        return direction.Y < 0 && !Pointers.IsOverWidget;
    }

    protected override void OnAwake() { }

    protected override void OnFrame()
    {
        var isOnMap = TryGetMousePositionOnMap(out var pointer);
        foreach (var place in places.Values)
        {
            var isInReach = routes.TryGetValue(place.Id, out var route);
            var isPointedAt = isOnMap && Vector3.Distance(pointer, place.Transform.Position) < Place.Radius;
            place.Light(!isInReach ? 0 : isPointedAt ? 1 : 0.45f);
            if (!isInReach || !isPointedAt || !Mouse.WentDown(MouseButton.Left))
                continue;
            // Go empties routes before its first await, so the loop must not carry on with the
            // remaining places, which would now seem out of reach.
            Go(route!).Forget();
            return;
        }
    }

    /// <summary>
    /// Keyed by the last place of each route. ToDictionary throws on a repeated key, so there may
    /// be only one route to each end.
    /// </summary>
    private void FindRoutes() => routes = GetAllPossibleMove(at, steps).ToDictionary(route => route[^1]);

    private async Task Go(uint[] route)
    {
        routes = [];
        // Read before any await, steps still fits this route; a tab may change it during the move.
        // Three steps take 1.05 seconds.
        Move(places[route[^1]].Transform.Position * 0.4f, SecondsForStep * steps).Forget();
        // The first entry is skipped, as the piece moves only to the places after it.
        foreach (var id in route.Skip(1))
        {
            var (from, to) = (piece.Position, places[id].Transform.Position);
            for (var share = 0f; share < 1; share += Time.Delta / SecondsForStep)
            {
                // The sine makes a hop: no lift at the start, 0.7 halfway, and almost none at the
                // end.
                piece.Position = Vector3.Lerp(from, to, share) + new Vector3(0, MathF.Sin(share * MathF.PI) * 0.7f, 0);
                await Wait.Frame;
            }
            // The loop ends without drawing a share of 1, so the piece is set exactly on its
            // place, where the next hop starts.
            piece.Position = to;
            at = id;
        }
        FindRoutes();
    }

    private void AddChoice()
    {
        var plate = Room.Widget("Panel", Canvas.Make("Screen").GameObject, new Vector2(472, 640), new Vector2(336, 56));
        var group = plate.Add<ToggleGroup>();
        for (var i = 1; i <= MostSteps; i++)
        {
            // The loop's variable is shared by all the lambdas and would be 4 by the time of a
            // click, so each takes its own copy.
            var count = i;
            // Tabs start at 8, 116 and 224; the last ends at 328, which leaves a margin of 8 in
            // the panel's 336.
            var tab = Room.Widget("Tab", plate, new Vector2(8 + (i - 1) * 108, 10), new Vector2(104, 36), i == 1 ? "1 step" : $"{i} steps").Get<Toggle>()!;
            tab.SetSilently(i == steps);
            tab.Group = group;
            tab.onValueChanged.Add(isOn =>
            {
                // The tab that is switched off also reports a change, which must not set the
                // count.
                if (!isOn)
                    return;
                steps = count;
                // During a move routes must stay empty; Go picks up the new count when it
                // finishes.
                if (routes.Count > 0)
                    FindRoutes();
            });
        }
    }

    private static Transform MakePiece(GameObject board)
    {
        var model = Definition.Make<Model>("Piece");
        model.shapes.Add(new ModelShape
        {
            kind = ShapeKind.Tube,
            colour = "#b8463a",
            sides = 20,
            smooth = true,
            rings = [Ring(0.1f, 0.34f), Ring(0.22f, 0.34f), Ring(0.34f, 0.2f), Ring(0.85f, 0.13f), Ring(0.9f, 0.22f), Ring(0.95f, 0.1f)],
        });
        model.shapes.Add(
            new ModelShape { kind = ShapeKind.Ball, colour = "#b8463a", at = new Vector3(0, 1.12f, 0), size = new Vector3(0.44f), detail = 3, smooth = true });
        var made = new GameObject("Piece", board);
        made.Add<ModelView>().Model = model;
        return made.Transform;

        // Centres each ring on the vertical axis and uses one radius for both directions, which
        // keeps the piece round.
        static Ring Ring(float height, float radius) => new(new Vector3(0, height, 0), radius, radius, null);
    }
}
