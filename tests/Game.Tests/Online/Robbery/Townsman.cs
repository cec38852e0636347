namespace Online;

/// <summary>Somebody with one character and two devices. Both sign in again and again, so each throws the other out.</summary>
internal sealed class Townsman(string name, List<Townsman> friends)
{
    public string Name => name;

    public List<Townsman> Friends => friends;

    public List<Device> Devices { get; } = [];

    /// <summary>The device that was let in last.</summary>
    public Device? Playing { get; set; }

    public int Arrivals { get; set; }

    public int Exchanges { get; private set; }

    /// <summary>When the bank last did as he said.</summary>
    public double LastExchange
    {
        get;
        set => (field, Exchanges) = (value, Exchanges + 1);
    }
}
