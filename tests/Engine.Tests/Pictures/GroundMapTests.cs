/*
 * Checks the pictures that a GroundMap paints from a terrain: grass and colours, borders of
 * tracks, and dark ground around things that stand there. The constructor makes one small land
 * with a lake, a path, mounds, trees and a boulder, far enough apart to be asked about one by one.
 * GroundCover then changes the same map as colliders come and go, so tests read a pixel before and
 * after LookAround. GrassAt and ContactAt turn a place into a pixel.
 */
using System.Numerics;
using Engine;
using Engine.Pictures;
using Engine.Space;

public class GroundMapTests : ContentTest
{
    /// <summary>
    /// GroundCover writes into this map. xUnit makes a new instance for each test case, so no case
    /// sees the changes of another.
    /// </summary>
    private readonly GroundMap map;

    public GroundMapTests()
    {
        Open(("Meadow", """
            definition Terrain
            size: 60 60
            hills: 0
            rim: 0
            blooms: [{ height: 0.3 }, { height: 0.4 }]
            shapes:
              - { kind: Lake, at: [-15 -15], radius: 5, soft: 3, height: -3, depth: 2 }
              - { kind: Path, at: [-20 10, 20 10], radius: 2 }
              - { kind: Mound, at: [15 -15], radius: 5, soft: 1, colour: #80402080, grass: 0.5 }
              - { kind: Mound, at: [18 20], radius: 2, soft: 8, height: 7 }
            plants:
              - { models: [@Tree], count: 3, at: -20 22, radius: 1, trunk: 0.2, scale: 1 1, litter: #a02010 }
              - { models: [@Boulder], count: 1, at: -4 -8, radius: 0.1, trunk: 0.6, scale: 1 1 }

            definition Model
            address: Tree
            shapes:
              - { size: 6 6 6, at: 0 3 0 }

            definition Model
            address: Boulder
            colours: [stone #808080]
            shapes:
              - { kind: Rock, colour: stone, size: 4 2 4 }
            """));
        map = new GroundMap(Assets.Load<Terrain>("Meadow")!);
    }

    /// <summary>
    /// The mound at 18 20 is level at its middle, where grass grows, but rises 7 m within a soft
    /// edge of 8. At 12 20, 6 m from the middle, one stands on that slope and finds rock.
    /// </summary>
    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(0, 10, false)] // on the path
    [InlineData(-15, -15, false)] // in the lake
    [InlineData(15, -15, true)]
    [InlineData(18, 20, true)]
    [InlineData(12, 20, false)] // on bare rock
    [InlineData(-4, -8, false)] // in a boulder
    public void Grass_grows_where_nobody_walks_or_swims(float x, float z, bool grows) => Assert.Equal(grows, GrassAt(x, z) > GroundMap.Bare);

    [Theory]
    [InlineData(0, 10, true)]
    [InlineData(0, 14, false)] // beside the path
    [InlineData(-15, -15, true)] // in the lake
    [InlineData(-20, 22, true)] // on leaves below trees
    [InlineData(0, 0, false)]
    public void Paths_shores_and_fallen_leaves_have_a_border_of_their_own(float x, float z, bool isInside)
    {
        // Tracks have one pixel to a metre, so no cell size is needed here. The fourth byte tells
        // inside from outside, with the border at half its range.
        var (column, row) = ((int)(x - map.Area.X), (int)(z - map.Area.Y));
        Assert.Equal(isInside, map.Tracks.Pixels[(row * map.Tracks.Width + column) * 4 + 3] > 127);
    }

    [Fact]
    public void Grass_makes_room_for_a_floor_and_comes_back()
    {
        // Grass is read before the cover looks around, as the value it must come back to.
        var before = GrassAt(4, 4);
        var cover = new GroundCover(map);
        var floor = new GameObject("Floor");
        floor.Transform.Position = new Vector3(4, map.Terrain.HeightAt(4, 4) + 0.1f, 4);
        floor.Add<BoxCollider>().Size = new Vector3(3, 0.3f, 3);
        cover.LookAround(Vector3.Zero);
        Assert.Equal(0, GrassAt(4, 4));
        // The floor is 3 m wide and ends at 5.5, so grass at 7 must be left alone.
        Assert.True(GrassAt(7, 4) > 0);
        floor.Destroy();
        // The floor shows at the first look, but its end may take longer to be noticed, so many
        // looks are allowed.
        for (var frame = 0; frame < 100; frame++)
            cover.LookAround(Vector3.Zero);
        Assert.Equal(before, GrassAt(4, 4));
    }

    [Fact]
    public void Ground_is_dark_around_a_boulder_and_around_a_post_while_it_stands()
    {
        var cover = new GroundCover(map);
        var post = new GameObject("Post");
        post.Transform.Position = new Vector3(4, map.Terrain.HeightAt(4, 4), 4);
        post.Add<BoxCollider>().Size = new Vector3(0.15f, 3, 0.15f);
        cover.LookAround(Vector3.Zero);
        Assert.True(ContactAt(4, 4) > 100);
        Assert.Equal(0, ContactAt(5.5f, 4));
        Assert.True(ContactAt(-4, -8) > 60);
        post.Destroy();
        for (var frame = 0; frame < 100; frame++)
            cover.LookAround(Vector3.Zero);
        Assert.Equal(0, ContactAt(4, 4));
        // The boulder's shade belongs to the terrain itself and must outlast the clearing of the
        // post's.
        Assert.True(ContactAt(-4, -8) > 60);
    }

    [Fact]
    public void A_house_stands_in_more_shade_than_a_post_and_in_places_in_high_grass()
    {
        // These 16 places run along the house, 0.3 m outside its wall at -7.5. ToList reads them
        // now; a lazy query would read the pixels after they had changed and compare them with
        // themselves.
        var before = Enumerable.Range(0, 16).Select(i => GrassAt(-7.8f, -2.8f + i * 0.5f)).ToList();
        var cover = new GroundCover(map);
        foreach (var (x, size) in new[] { (-5f, new Vector3(5, 4, 8)), (4f, new Vector3(0.2f, 4, 0.2f)) })
        {
            var thing = new GameObject("Thing");
            thing.Transform.Position = new Vector3(x, map.Terrain.HeightAt(x, 1), 1);
            thing.Add<BoxCollider>().Size = size;
        }
        cover.LookAround(Vector3.Zero);
        // Both places are 0.9 m from a wall: the house ends at -2.5, the post at 4.1. The wider
        // thing casts its shade that far, the thin one does not.
        Assert.True(ContactAt(-1.6f, 1) > 0);
        Assert.Equal(0, ContactAt(5, 1));
        var grown = before.Select((_, i) => GrassAt(-7.8f, -2.8f + i * 0.5f)).ToList();
        Assert.Contains(grown.Zip(before), pair => pair.First > pair.Second);
        Assert.Contains(grown.Zip(before), pair => pair.First == pair.Second);
    }

    [Fact]
    public void No_line_parts_a_meadow_where_another_land_becomes_its_next_one()
    {
        // The first region has two neighbours, mirrored about z = 0. One has its colour, the other
        // is barren and redder, so a hard change of neighbour would show as a line there.
        var terrain = new Terrain
        {
            size = new Vector2(90, 90),
            rim = 0,
            hills = 0,
            turf = 0.5f,
            regions =
            [
                new() { at = [new(-12, 0)], colour = Colour.Parse("#506a3cff") },
                new() { at = [new(12, 26)], colour = Colour.Parse("#7c756cff"), isBarren = true },
                new() { at = [new(12, -26)], colour = Colour.Parse("#506a3cff") },
            ],
        };
        var colours = new GroundMap(terrain).Colours;
        var (steps, atLine) = (new List<int>(), new List<int>());
        // Each pixel is compared with the one in the row before, so the first row is left out.
        for (var row = 1; row < colours.Height; row++)
        {
            for (var column = 0; column < colours.Width; column++)
            {
                var (here, before) = (Find(column, row), Find(column, row - 1));
                // Both pixels must lie in the first region. The band from 5 to 10 keeps away from
                // the border itself, where colours change anyway.
                if (here.Own != terrain.regions[0] || before.Own != here.Own || here.ToBorder is < 5 or > 10)
                    continue;
                var step = Math.Abs(Red(column, row) - Red(column, row - 1));
                (here.Next == before.Next ? steps : atLine).Add(step);
            }
        }
        // Without enough pairs at the line its average would say little.
        Assert.True(atLine.Count > 10);
        Assert.InRange(atLine.Average(), 0, 2 * steps.Average());

        int Red(int column, int row) => colours.Pixels[(row * colours.Width + column) * 4];

        (TerrainRegion? Own, TerrainRegion? Next, float ToBorder) Find(int column, int row)
        {
            // The middle of the pixel, measured from the middle of the land and then frayed, as
            // borders between regions are not straight.
            var spot = (new Vector2(column, row) + new Vector2(0.5f)) * GroundMap.Cell - terrain.size / 2;
            return terrain.FindRegion(spot + terrain.Fray(spot));
        }
    }

    [Fact]
    public void Flowers_stand_in_grass()
    {
        // Assert.All passes on an empty list, so there must be drifts first.
        Assert.NotEmpty(map.Drifts);
        Assert.All(map.Drifts, drift => Assert.True(GrassAt(drift.Middle.X, drift.Middle.Y) > 0));
    }

    private int ContactAt(float x, float z)
    {
        // Contacts hold one byte for each pixel, unlike the colours with their four.
        var (column, row) = ((int)((x - map.Area.X) / GroundMap.ContactCell), (int)((z - map.Area.Y) / GroundMap.ContactCell));
        return map.Contacts.Pixels[row * map.Contacts.Width + column];
    }

    private int GrassAt(float x, float z)
    {
        // The fourth byte of a colour is the grass. Places must lie within the area, or the index
        // falls on another row or outside the picture.
        var (column, row) = ((int)((x - map.Area.X) / GroundMap.Cell), (int)((z - map.Area.Y) / GroundMap.Cell));
        return map.Colours.Pixels[(row * map.Colours.Width + column) * 4 + 3];
    }
}
