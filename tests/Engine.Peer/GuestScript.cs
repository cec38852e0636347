/*
 * Makes one random move per call of Change on an object this client owns: a remote call, a write
 * to a synchronised value, or a request through the world. The seed fixes the draws, but the
 * choice also depends on which objects are owned at that moment.
 */
using System.Numerics;

/// <summary>A client that does everything it may do to the objects it owns, and asks a lot.</summary>
public sealed class GuestScript(PeerWorld world, int seed)
{
    private readonly Random random = new(seed);

    public int Changes { get; private set; }

    public void Change()
    {
        var mine = world.Assets.SpawnedObjects.Where(identity => identity.IsOwnerClient).ToList();
        if (mine.Count == 0)
            return;
        Changes++;
        var thing = mine[random.Next(mine.Count)].Get<Thing>()!;
        switch (random.Next(10))
        {
            case 0:
                thing.CallServerStance();
                break;
            case 1:
                thing.CallAllShout("hey");
                break;
            // When the second draw fails, a 2 goes on to the default, so about one change in 40 is
            // a request.
            case 2 when random.Next(4) == 0:
                world.Ask(random.Next(4000));
                break;
            case 3:
                thing.number.Value = -1; // has no say in it
                thing.items.Clear();
                break;
            case 4 or 5 or 6:
                thing.aim.Value = new Vector3(random.Next(100), 1, 0);
                break;
            default:
                thing.stance.Value = (byte)random.Next(200);
                break;
        }
    }
}
