using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// The slope between two upright rocks that stand side by side. It is bare and dark, because turf or sunlit stone there would be
/// a hole in the wall.
/// </summary>
internal sealed class Clefts
{
    private const float Widest = 3; // metres
    private const float Behind = 0.4f; // the front of a rock
    private const float Deepest = 9;
    private const float Gentle = 0.95f; // how upright ground is on which turf stays

    private readonly Terrain terrain;
    private readonly byte[] sides; // on which of its sides a corner has a rock

    public Clefts(Terrain terrain)
    {
        this.terrain = terrain;
        sides = new byte[(terrain.Columns + 1) * (terrain.Rows + 1)];
        foreach (var rock in terrain.Buttresses)
        {
            var reach = new Vector2(rock.Width / 2 + Widest + Deepest);
            var (column, row, _, _) = terrain.FindSquare(rock.Front.X - reach.X, rock.Front.Y - reach.Y);
            var (lastColumn, lastRow, _, _) = terrain.FindSquare(rock.Front.X + reach.X, rock.Front.Y + reach.Y);
            for (var z = row; z <= lastRow; z++)
            {
                for (var x = column; x <= lastColumn; x++)
                    sides[z * (terrain.Columns + 1) + x] |= FindSide(rock, terrain.CornerAt(x, z));
            }
        }
    }

    public bool Has(int column, int row) => sides[row * (terrain.Columns + 1) + column] == 3;

    public bool Has(Vector3 place)
    {
        var (column, row, u, v) = terrain.FindSquare(place.X, place.Z);
        return Has(column + (u > 0.5f ? 1 : 0), row + (v > 0.5f ? 1 : 0));
    }

    private byte FindSide(in Buttress rock, Vector3 corner)
    {
        var way = new Vector2(corner.X, corner.Z) - rock.Front;
        var (before, aside) = (Vector2.Dot(way, rock.Out), Vector2.Dot(way, rock.Aside));
        if (before > -Behind || before < -Deepest || Math.Abs(aside) > rock.Width / 2 + Widest || corner.Y > rock.Top
            || terrain.NormalAt(corner.X, corner.Z).Y > Gentle)
            return 0;
        return (byte)(Math.Abs(aside) < rock.Width / 2 ? 3 : aside < 0 ? 1 : 2);
    }
}
