using Engine.Net;

namespace Torvane;

/// <summary>What the seller takes from his bag into the stall.</summary>
public partial struct StartVendingItem : INetRecord
{
    public string id;
    public int amount;
    public int price;
}
