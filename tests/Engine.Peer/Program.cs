// Engine.Peer host|guest PORT SEED CHANGES: one side of a world that changes at random. It ends by telling what it holds.
using System.Diagnostics;
using Engine;

var isHost = args[0] == "host";
var port = int.Parse(args[1]);
var seed = int.Parse(args[2]);
var changes = int.Parse(args[3]);

MainLoop.Reset();
// Set before the world exists, so that the guest works with the wrong hour from its first step.
if (!isHost)
    Time.Provider = new ShiftedTime();
var world = new GameObject("world").Add<PeerWorld>();
// The world itself must outlive the scene change it causes halfway.
world.GameObject.KeepAcrossScenes();
world.networkPort = port;
world.Prepare();
if (!(isHost ? world.StartHost() : world.StartClient()))
    return 1;
Console.WriteLine("started");

var host = new HostScript(world, seed);
var guest = new GuestScript(world, seed + 1);
var isTold = false;
var isMoving = false;
var start = Stopwatch.GetTimestamp();
var last = start;
while (!world.IsTimeToReport)
{
    if (Stopwatch.GetElapsedTime(start).TotalSeconds > 90)
    {
        Console.WriteLine("! the other side never came to an end");
        return 1;
    }
    var now = Stopwatch.GetTimestamp();
    MainLoop.Step(Stopwatch.GetElapsedTime(last, now).TotalSeconds);
    last = now;
    // While the guest is not ready, the host changes nothing; otherwise it makes up to 20 changes
    // a turn.
    if (isHost && world.Guest is not null && !isTold)
    {
        for (var i = 0; i < 20 && host.Changes < changes; i++)
            host.Change();
        // With 1000 changes, the scene moves once 500 are done, and only once, provided the first
        // scene has loaded.
        if (host.Changes >= changes / 2 && world.Scenes == 1 && !isMoving)
        {
            isMoving = true;
            world.ServerSceneChange("Harbour");
        }
        if (host.Changes >= changes)
        {
            isTold = true;
            world.StopBoth();
        }
    }
    // The guest goes on until the stop message arrives; its last changes then have the three
    // seconds to get through.
    if (!isHost && !world.IsStopped)
    {
        for (var i = 0; i < 3; i++)
            guest.Change();
    }
    Thread.Sleep(15);
}

Faults.Check(world.Scenes == 2, $"{world.Scenes} scenes instead of 2");
// UtcNow is the machine's clock, untouched by ShiftedTime, so a small difference on the guest
// shows that its server time comes from the host.
var late = world.ServerTimestamp - DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();
Faults.Check(Math.Abs(late) < 100, $"the server's time is off by {late} ms");
// Sorted by id, so that the lines of both sides can be compared in order. The host leaves out what
// the guest does not subscribe to.
foreach (var identity in world.Assets.SpawnedObjects.OrderBy(identity => identity.ObjectId))
{
    if (!isHost || identity.Subscribers.Contains(world.Guest!))
        Console.WriteLine($"= {identity.Get<Thing>()!.Describe(isHost ? identity.ConnectionId == world.Guest!.ConnectionId : identity.IsOwnerClient)}");
}
Console.WriteLine(
    isHost
        ? $"= steps {host.StepsForGuest}, gifts {host.GiftsForGuest}, shouts {Thing.Shouts}"
        : $"= steps {Thing.Steps}, gifts {Thing.Gifts}, shouts {Thing.Shouts}");
if (!isHost)
{
    var open = world.Client.PendingRequests;
    // Ten requests with nine answers and one still open are in balance.
    Faults.Check(world.Requests == world.Answers + open, $"{world.Answers} answers to {world.Requests} requests, {open} open");
    Console.WriteLine($"changes {guest.Changes}, requests {world.Requests}");
}
return 0;
