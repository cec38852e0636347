using Engine.Net;

namespace Torvane;

/// <summary>As much of an item as the stall sells in one go, and the price for all of it.</summary>
public partial class VendingItem : INetRecord
{
    public CharacterItem item = new();
    public int price;
}
