/*
 * Types for the tests to fill from documents, copy and look into. Documents name these types and
 * fields as text, so renaming one here breaks documents that use it. Starting values matter as
 * well, because tests check that unwritten fields keep them. Components that write down their
 * calls let a test compare the order of events.
 */
using System.Numerics;
using Engine;

/// <summary>Small stand-ins for what the game authors: items with circular references, a monster, a popup.</summary>
public sealed class SampleItem : Definition
{
    public string title = "";
    public int sellPrice = 5;
    public SampleWeaponType? weaponType;
    public SampleDamage damage = new() { element = "Physical" };
    public List<SampleReforge> reforge = [];

    /// <summary>
    /// The mark lets documents write a private field; Weight is there to read it back.
    /// </summary>
    [Authored]
    private float weight = 1;

    [RunTime]
    public int timesRead;

    public float Weight => weight;
}

public sealed class SampleWeaponType : Definition
{
    /// <summary>
    /// Closes the circle from an item to its weapon type and back to an item.
    /// </summary>
    public SampleItem? usual;
}

public struct SampleDamage
{
    public string element;
    public float min;
    public float max;
}

/// <summary>
/// A plain class without an address, so its objects are written inside the item that lists them.
/// </summary>
public sealed class SampleReforge
{
    public SampleItem? item;
    public int price = 10;
}

public sealed class SampleMonster : Component
{
    public int level = 1;
    public SampleBody? body;
    public SampleItem? drops;
    public Transform? head;
    public List<Transform> hands = [];

    /// <summary>
    /// Left out of copies: with 4 hits on the template, a copy begins with 0.
    /// </summary>
    [RunTime]
    public int hits;
}

public sealed class SampleBody : Component
{
    public SampleMonster? owner;
}

public interface ISampleDialog
{
    void Close();
}

public sealed class SampleDialog : Component, ISampleDialog
{
    public string title = "";
    public SampleButton? ok;
    public GameObject? outside;

    /// <summary>
    /// Not copied, so the list of a copied dialog begins with its own "created" entry.
    /// </summary>
    [RunTime]
    public List<string> calls = [];

    public void Close() => calls.Add("close");

    /// <summary>
    /// Returns a value to show that an event can call such methods too.
    /// </summary>
    public bool Try(int number)
    {
        calls.Add($"try {number}");
        return true;
    }

    public void Choose(int number) => calls.Add($"choose {number}");

    /// <summary>
    /// The title is filled before this runs, which the entry "created Are you sure?" relies on.
    /// </summary>
    protected override void OnCreated() => calls.Add($"created {title}");
}

public sealed class SampleButton : Component
{
    public string text = "";
    public AuthoredEvent onClick = new();
    public AuthoredEvent<int> onChoose = new();
}

/// <summary>
/// Values are single bits, so "Monday | Friday" is read as 1 + 4 = 5.
/// </summary>
[Flags]
public enum SampleDays
{
    Monday = 1,
    Tuesday = 2,
    Friday = 4,
}

public abstract class SampleHolder<T> : Definition where T : class
{
    public T? content;

    /// <summary>
    /// Private in a generic base class, and still to be found when a SampleKinds document says
    /// "hidden: 7".
    /// </summary>
    [Authored]
    private int hidden;

    public int Hidden => hidden;
}

public sealed class SampleKinds : SampleHolder<SampleKinds>
{
    [FormerName("url")]
    public string apiUrl = "";
    public int untouched = 5;
    public SampleDays days;
    public Vector2 size;
    public Quaternion turn;
    public string[] names = [];
    public List<Vector2> spots = [];
    public Dictionary<string, int> amounts = [];
    public string text = "";
    public SampleShape? shape;
    public List<SampleShape> more = [];
    public int? limit = 3;
    /// <summary>
    /// Refers to the shared object on purpose, to show whether reading a document writes into it.
    /// </summary>
    public SamplePrice price = SamplePrice.Usual;
}

/// <summary>
/// Can't be created itself, so a document has to name the kind of shape before its fields.
/// </summary>
public abstract class SampleShape;

public sealed class SampleCircle : SampleShape
{
    public float radius = 1;
}

public sealed class SampleSquare : SampleShape;

public sealed class SamplePrice
{
    public static readonly SamplePrice Usual = new() { amount = 1, tax = 9 };

    public int amount;
    public int tax;
}

public sealed class SampleRow : Component
{
    public Transform? label;
    public GameObject? own;
    public Transform? other;
    public SampleRecord? record;
    public List<SampleRow> rows = [];
    public Dictionary<SampleRow, string> byRow = [];
    public Task? loading;
}

/// <summary>
/// Neither component nor definition: it is copied along with the row that holds it.
/// </summary>
public sealed class SampleRecord
{
    public SampleRow? owner;
    public SampleRecord? next;
}

/// <summary>Needs long before it can begin.</summary>
public sealed class SampleField : Component, IWorksAhead
{
    /// <summary>
    /// Static, because the test has to reach it while the component is still out of its sight.
    /// </summary>
    public static readonly ManualResetEventSlim mayGoOn = new();

    [RunTime]
    public string diary = "";

    public void WorkAhead(IProgress<float> share)
    {
        // On the thread that steps the game this would block for good, as the test calls Set only
        // after its Steps.
        mayGoOn.Wait();
        diary += MainLoop.IsMainThread ? "held up, " : "worked out, ";
        // Comes after the diary entry, so the test can see that failed work doesn't keep the scene
        // from opening.
        throw new InvalidOperationException("and not quite");
    }

    protected override void OnCreated() => diary += "created";
}
