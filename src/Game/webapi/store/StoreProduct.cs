namespace Brevant;

/// <summary>Something that the store sells, and what it knows of this player's purchase.</summary>
public sealed class StoreProduct(string id)
{
    public string Id { get; } = id;

    public bool IsConsumable { get; init; } = true;

    public bool IsAvailable { get; set; }

    /// <summary>With the currency, as the store writes it.</summary>
    public string? LocalizedPrice { get; set; }

    /// <summary>There as long as a purchase isn't confirmed.</summary>
    public string? Receipt { get; set; }

    public string? TransactionId { get; set; }
}
