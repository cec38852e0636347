/*
 * Changes the host's objects at random, one step per call of Change: it spawns while fewer than 40
 * are known, and otherwise picks one to destroy, hide, hand over, write to, call or edit. Along
 * the way it counts the calls that the guest should receive, and the program prints these counts
 * in the same form as the guest's own. Guest must be ready whenever Change is called, since
 * several branches use it unchecked.
 */
using System.Numerics;
using Engine.Net;

/// <summary>A host that does everything a server can do to its objects, in an order that the seed fixes.</summary>
public sealed class HostScript(PeerWorld world, int seed)
{
    private readonly Random random = new(seed);
    private readonly List<Thing> things = [];
    /// <summary>
    /// Rises with each new entry, so no two share an id and a list in the wrong order shows.
    /// </summary>
    private int lastId;
    /// <summary>
    /// Counts over all things together, because the receiver checks the order across objects too.
    /// </summary>
    private int order;

    public int Changes { get; private set; }

    public int StepsForGuest { get; private set; }

    public int GiftsForGuest { get; private set; }

    public void Change()
    {
        Changes++;
        // Things destroyed at once or after a delay drop out here. An empty list, as at the first
        // call, is refilled from the scenes, so scene objects take part as well.
        things.RemoveAll(thing => !thing.Identity.IsSpawned);
        if (things.Count == 0)
            things.AddRange(Engine.Scenes.FindAll<Thing>().Where(thing => thing.Identity.IsSpawned));
        if (things.Count < 40)
        {
            Spawn();
            return;
        }
        var thing = things[random.Next(things.Count)];
        // The first 14 of 48 draws have cases of their own; the other 34 edit a list.
        switch (random.Next(48))
        {
            case 0:
                thing.NetworkDestroy();
                break;
            case 1:
                thing.NetworkDestroy((float)random.NextDouble());
                break;
            case 2:
                thing.Identity.IsHide = random.Next(3) == 0;
                break;
            case 3:
                // Set before the owner changes, because ServerStance excuses outdated calls for
                // three seconds from this moment.
                thing.OwnedSince = Engine.Time.RealNow;
                thing.Identity.SetOwnerClient(random.Next(3) switch { 0 => -1, 1 => 0, _ => world.Guest!.ConnectionId });
                break;
            case 4 or 5:
                thing.number.Value = random.Next(1000);
                break;
            case 6 or 7:
                // Eighths are exact in a float, such as 999 / 8 = 124.875, so both sides print the
                // same text.
                thing.speed.Value = random.Next(1000) / 8f;
                break;
            case 8:
                thing.title.Value = new string('t', random.Next(30));
                break;
            case 9:
                thing.secret.Value = random.Next();
                break;
            case 10:
                thing.aim.Value = new Vector3(random.Next(100), -1, 0);
                break;
            case 11 or 12:
                Step(thing);
                break;
            case 13:
                if (thing.ConnectionId == world.Guest!.ConnectionId)
                    GiftsForGuest += 3;
                thing.CallOwnerGift(3);
                break;
            default:
                ChangeList(random.Next(3) == 0 ? thing.purse : thing.items);
                break;
        }
    }

    private void Spawn()
    {
        // A scene object that is not spawned comes back by its PlaceNumber before anything new is
        // made from a template.
        var sleeping = Engine.Scenes.FindAll<Thing>(true).FirstOrDefault(thing => thing.IsSceneObject && !thing.Identity.IsSpawned);
        var place = new Vector3(random.Next(100), 0, random.Next(100));
        Thing thing;
        if (sleeping is not null)
        {
            thing = world.Assets.NetworkSpawnScene(sleeping.GameObject.PlaceNumber, place, Quaternion.Identity)!.Get<Thing>()!;
        }
        else
        {
            thing = world.Assets.GetObjectInstance(world.Templates[random.Next(2)], place, Quaternion.Identity)!.Get<Thing>()!;
            // Title and up to three entries are set before the spawn, so they must reach the guest
            // as initial values.
            thing.title.Value = "set before";
            for (var i = random.Next(4); i > 0; i--)
                thing.items.Add(NewEntry());
            world.Assets.NetworkSpawn(thing.Identity, 0, random.Next(3) == 0 ? world.Guest!.ConnectionId : -1);
        }
        things.Add(thing);
    }

    private void Step(Thing thing)
    {
        // A change right before the call tests that the value arrives first, as AllStep compares
        // the two.
        if (random.Next(2) == 0)
            thing.number.Value = random.Next(1000);
        if (thing.Identity.Subscribers.Contains(world.Guest!))
            StepsForGuest++;
        thing.CallAllStep(++order);
    }

    private void ChangeList(SyncList<Entry> list)
    {
        // One past the end means adding, so an empty list can only grow and the cases below have a
        // valid index.
        var place = random.Next(list.Count + 1);
        if (place == list.Count)
        {
            list.Add(NewEntry());
            return;
        }
        switch (random.Next(8))
        {
            case 0:
                list.RemoveAt(place);
                break;
            case 1:
                list.Insert(place, NewEntry());
                break;
            case 2 when random.Next(4) == 0:
                list.Clear();
                break;
            // A ShortList sends only the amount when an entry is set, so a new id would not reach
            // the guest; the draw goes to the default instead.
            case 3 when list is not ShortList:
                list[place] = NewEntry();
                break;
            case 4:
                list[place].amount++;
                // The list cannot see a change inside an entry and has to be told.
                list.Dirty(place);
                break;
            default:
                list[place].amount++;
                list[place] = list[place];
                break;
        }
    }

    private Entry NewEntry() => new() { id = ++lastId, amount = random.Next(100) };
}
