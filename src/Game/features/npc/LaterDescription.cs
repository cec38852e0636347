namespace Torvane;

/// <summary>What somebody says instead once a quest is done.</summary>
public partial struct LaterDescription
{
    public Quest? after;
    public string? description;
}
