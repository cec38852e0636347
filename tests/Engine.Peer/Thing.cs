/*
 * Checks from within that hooks, values and remote calls arrive in the right order, and reports
 * deviations to Faults. Each hook adds a letter to story through Tell, which first compares what
 * came before: created c, set up s, number n, title t, first item i, owner o. OnItems rebuilds the
 * list in shadow from the hooks alone. Remote calls carry the sender's value for comparison on
 * arrival, and static counters sum up the calls for the final report.
 */
using System.Numerics;
using Engine;
using Engine.Net;

/// <summary>Has a value of every kind and watches the order in which things happen to it.</summary>
public sealed class Thing : NetworkBehaviour
{
    private static readonly RemoteCall<Thing, int, int> allStep = new(CallTarget.All, (thing, order, number) => thing.AllStep(order, number));
    private static readonly RemoteCall<Thing, byte> serverStance = new(_ => true, (thing, stance) => thing.ServerStance(stance));
    private static readonly RemoteCall<Thing, string> allShout = new(_ => true, (_, text) => Shouts += text.Length) { IsShared = true };
    private static readonly RemoteCall<Thing, int> ownerGift = new(CallTarget.Owner, (thing, amount) => thing.OwnerGift(amount));

    public readonly SyncField<int> number = new(7) { Delivery = Delivery.ReliableOrdered };
    public readonly SyncField<float> speed = new();
    public readonly SyncField<string> title = new() { Delivery = Delivery.ReliableOrdered };
    /// <summary>
    /// Goes to the owner only, like purse, so Describe shows the two only for the owner's eyes.
    /// </summary>
    public readonly SyncField<int> secret = new() { Mode = SyncMode.ServerToOwnerClient };
    public readonly SyncField<Vector3> aim = new() { OwnerNeeds = _ => true };
    /// <summary>
    /// Ordered in both directions, so that a stance written by the owner arrives before the call
    /// that ServerStance checks.
    /// </summary>
    public readonly SyncField<byte> stance = new()
    {
        OwnerNeeds = _ => true,
        Delivery = Delivery.ReliableOrdered,
        OwnerDelivery = Delivery.ReliableOrdered,
    };
    public readonly SyncList<Entry> items = [];
    public readonly ShortList purse = new() { Mode = SyncMode.ServerToOwnerClient };

    /// <summary>
    /// Static, because the host numbers its steps across all things.
    /// </summary>
    private static int lastOrder;
    /// <summary>
    /// Holds ids only; a changed amount does not show here.
    /// </summary>
    private readonly List<int> shadow = [];
    private string story = "";

    public double OwnedSince { get; set; }

    public static int Steps { get; private set; }

    public static int Gifts { get; private set; }

    public static int Shouts { get; private set; }

    public void CallAllStep(int order) => allStep.Send(this, order, number.Value);

    public void CallServerStance() => serverStance.Send(this, stance.Value);

    public void CallAllShout(string text) => allShout.Send(this, text);

    public void CallOwnerGift(int amount) => ownerGift.Send(this, amount);

    /// <summary>All that a peer is to know, for the owner's eyes or for others'.</summary>
    public string Describe(bool isForOwner) =>
        $"{ObjectId} of {ConnectionId}: {number} {speed} '{title}' {aim} {stance} [{string.Join(' ', items)}]"
        + (isForOwner ? $" {secret} [{string.Join(' ', purse)}]" : "");

    protected override void OnCreated() => Tell('c', "");

    protected override void OnSetup()
    {
        // A new object has only "c" behind it. Scene objects and reused ones may bring the story
        // of an earlier life, so that is compared with itself, and then the story starts again at
        // "cs".
        Tell('s', IsSceneObject || story.Length > 1 ? story : "c");
        story = "cs";
        shadow.Clear();
        // Setup can run again on the same object; without removing the handler first, it would be
        // called twice and the second initial value reported as a fault.
        number.Changed -= OnNumber;
        number.Changed += OnNumber;
        title.Changed -= OnTitle;
        title.Changed += OnTitle;
        items.Changed -= OnItems;
        items.Changed += OnItems;
    }

    protected override void OnSetOwnerClient(bool isOwnerClient)
    {
        // The owner can change many times, but only the first telling after setup belongs to the
        // story.
        if (story.EndsWith('o'))
            return;
        // An empty list gives no initial item, so the "i" is expected only when there are entries.
        Tell('o', items.Count > 0 ? "csnti" : "csnt");
    }

    protected override void OnStarted() => Faults.Check(story.EndsWith('o'), $"{Name}: started after '{story}'");

    protected override void OnNetworkDestroy(byte reasons) => shadow.Clear();

    private void OnNumber(bool isInitial, int value) => First(isInitial, 'n', "cs");

    private void OnTitle(bool isInitial, string value) => First(isInitial, 't', "csn");

    private void First(bool isInitial, char mark, string before)
    {
        // A value is initial exactly when its mark is missing. The first number comes with true
        // and no "n" yet; later ones come with false and an "n" present. A second initial value
        // fails.
        Faults.Check(isInitial != story.Contains(mark), $"{mark} told as {isInitial} after '{story}'");
        if (isInitial)
            Tell(mark, before);
    }

    private void Tell(char mark, string before)
    {
        Faults.Check(story == before, $"{Name}: {mark} after '{story}' instead of '{before}'");
        story += mark;
    }

    // Repeats what the hooks tell; in the end it must be the same list.
    private void OnItems(SyncListOperation operation, int index)
    {
        switch (operation)
        {
            case SyncListOperation.AddInitial:
                // Only the first entry adds the mark; those at index 1 and beyond belong to the
                // same filling.
                if (index == 0)
                    Tell('i', "csnt");
                shadow.Insert(index, items[index].id);
                break;
            case SyncListOperation.Add or SyncListOperation.Insert:
                shadow.Insert(index, items[index].id);
                break;
            case SyncListOperation.Set or SyncListOperation.Dirty:
                shadow[index] = items[index].id;
                break;
            case SyncListOperation.Clear:
                shadow.Clear();
                break;
            // What remains is removal of a single entry.
            default:
                shadow.RemoveAt(index);
                break;
        }
        // During the first filling, the list may already hold more than the hooks have told. At
        // index 1 of three entries, only the first two are compared.
        var isPart = operation == SyncListOperation.AddInitial;
        Faults.Check(shadow.SequenceEqual(items.Take(isPart ? index + 1 : int.MaxValue).Select(item => item.id)),
            $"{Name}: hooks told of another list at {operation} {index}");
    }

    private void AllStep(int order, int numberThen)
    {
        Steps++;
        Faults.Check(order > lastOrder, $"call {order} came after {lastOrder}");
        // The number was sent ahead of the call, so it must be in place when the call runs.
        Faults.Check(number.Value == numberThen, $"call {order} came with {number.Value} in place of {numberThen}");
        lastOrder = order;
    }

    // Who loses an object and gets it back on the way has called in between, but no longer changed anything.
    private void ServerStance(byte then) =>
        Faults.Check(stance.Value == then || Time.RealNow < OwnedSince + 3, $"a call to the server came with {stance.Value} in place of {then}");

    private void OwnerGift(int amount)
    {
        // Runs where the gift arrives, so a call that reaches a peer other than the owner shows up
        // here.
        Faults.Check(IsOwnerClient, "a gift for somebody else");
        Gifts += amount;
    }
}
