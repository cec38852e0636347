using System.Numerics;
using Engine;
using Engine.Pictures;
using Engine.Space;

public class ButtressTests : ContentTest
{
    [Fact]
    public void They_stop_whoever_runs_into_them_and_leave_ways_and_lakes_open()
    {
        Open(("Basin", """
            definition Terrain
            size: 200 200
            rim: 24
            rimWidth: 30
            shapes:
              - { kind: Path, at: [0 0, 0 100], radius: 2 }
              - { kind: Lake, at: [80 0], radius: 6, height: 3, depth: 1 }
              - { kind: Flat, at: [-85 -20], radius: 5, height: 8 }
            """));
        var terrain = Assets.Load<Terrain>("Basin")!;
        new GameObject("Ground").Add<TerrainCollider>().Terrain = terrain;
        Assert.True(terrain.Buttresses.Count > 100);
        foreach (var rock in terrain.Buttresses)
        {
            Assert.DoesNotContain(terrain.shapes, shape => shape.at.Exists(place => rock.Covers(place)) || shape.IsWithin(rock.Front, shape.radius));
            var before = rock.At(0, 8, float.Lerp(rock.Bottom, rock.Top, 0.25f));
            Assert.True(Physics.Raycast(before, -new Vector3(rock.Out.X, 0, rock.Out.Y), 12, out _) || rock.IsCleft, $"nothing is at {rock.Front}");
        }
    }
}
