using Engine;

/// <summary>Small stand-ins for what the game authors: items with circular references, a monster, a popup.</summary>
public sealed class SampleItem : Definition
{
    public string title = "";
    public int sellPrice = 5;
    public SampleWeaponType? weaponType;
    public SampleDamage damage = new() { element = "Physical" };
    public List<SampleReforge> reforge = [];

    [Authored]
    private float weight = 1;

    [RunTime]
    public int timesRead;

    public float Weight => weight;
}

public sealed class SampleWeaponType : Definition
{
    public SampleItem? usual;
}

public struct SampleDamage
{
    public string element;
    public float min;
    public float max;
}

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

    [RunTime]
    public List<string> calls = [];

    public void Close() => calls.Add("close");

    public void Choose(int number) => calls.Add($"choose {number}");

    protected override void OnCreated() => calls.Add($"created {title}");
}

public sealed class SampleButton : Component
{
    public string text = "";
    public AuthoredEvent onClick = new();
    public AuthoredEvent<int> onChoose = new();
}
