/*
 * Checks that plants placed on rock walls have drawn rock at their feet. The feet are collected
 * once from the terrain's plants, then compared with the triangles of the walls' meshes, first in
 * the plain form and then in the near one. A foot that no triangle carries is reported by name and
 * place.
 */
using Engine.Pictures;

namespace Presentation;

public class LedgePlantsTests : GameTest
{
    /// <summary>From near and from afar. A tree on a rock that isn't drawn would hang in the air before the cliff.</summary>
    [Theory]
    [InlineData("Countryside")]
    [InlineData("Highlands")]
    public void What_grows_on_a_wall_stands_on_rock_that_is_seen(string land)
    {
        const float raised = 0.5f, wornFromNear = 1, deepest = 1.5f;
        Assets.Open(Path.Combine(FindProject(), "content"));
        var terrain = Assets.Load<Terrain>("Terrain/" + land)!;
        var feet = terrain.plants.Index().Where(line => line.Item.beside != PlantCompany.Edges).SelectMany(line => FindFeet(line.Item, line.Index)).ToList();
        Assert.True(feet.Count > 300);
        var walls = ButtressMesh.Make(terrain);
        Array.ForEach(walls, wall => wall.BeginNear());
        // BeginNear doesn't hand the near form back, so the test waits until every wall has one
        // before reading it.
        SpinWait.SpinUntil(() => Array.TrueForAll(walls, wall => wall.Near is not null));
        AssertCarried(wall => wall.Plain, 0);
        AssertCarried(wall => wall.Near!, wornFromNear);

        void AssertCarried(Func<RockStretch, Mesh> form, float worn) =>
            Assert.Empty(feet.Except(walls.SelectMany(wall => FindCarried(form(wall), worn))).Select(foot => $"{foot.Name} at {foot.Place:0.0}"));

        IEnumerable<(string Name, Vector3 Place)> FindFeet(TerrainPlants kind, int line)
        {
            var poses = new PlantPoses(terrain, kind);
            // A plant without a pose is dropped, and so is one no more than half a metre above the
            // terrain's own height: the ground carries it, not a wall.
            return from grown in kind.Grow(terrain, line)
                   let pose = poses.Find(grown)
                   where pose is not null
                   let place = pose.Value.Stand.Translation
                   where !kind.models[grown.Model].Mesh.IsStony && place.Y > terrain.HeightAt(place.X, place.Z) + raised
                   select (kind.models[grown.Model].Name, place);
        }

        IEnumerable<(string Name, Vector3 Place)> FindCarried(Mesh wall, float worn)
        {
            var beside = feet.FindAll(foot => Vector3.Distance(foot.Place, wall.Centre) < wall.Radius + deepest);
            for (var i = 0; i < wall.IndexCount; i += 3)
            {
                var (a, b, c) = (wall.Vertices[wall.Indices[i]].Position, wall.Vertices[wall.Indices[i + 1]].Position, wall.Vertices[wall.Indices[i + 2]].Position);
                foreach (var foot in beside)
                {
                    // The rock may lie up to 1.5 above the foot, and below it by less than worn.
                    // For a foot at height 10 the plain form must pass between 10 and 11.5, the
                    // near form between 9 and 11.5.
                    if (HeightOf(a, b - a, c - a, foot.Place - a) is { } height && height > foot.Place.Y - worn && height < foot.Place.Y + deepest)
                        yield return foot;
                }
            }
        }

        static float? HeightOf(Vector3 corner, Vector3 b, Vector3 c, Vector3 way)
        {
            // Solves way = u * b + v * c as seen from above. An upright triangle has area 0, so u
            // and v become infinite or NaN, the comparison fails and null comes back.
            var area = b.X * c.Z - b.Z * c.X;
            var (u, v) = ((way.X * c.Z - way.Z * c.X) / area, (b.X * way.Z - b.Z * way.X) / area);
            return u >= 0 && v >= 0 && u + v <= 1 ? corner.Y + u * b.Y + v * c.Y : null;
        }
    }
}
