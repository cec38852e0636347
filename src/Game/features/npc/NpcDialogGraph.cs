namespace Torvane;

/// <summary>A whole conversation. It begins with the first node.</summary>
public partial class NpcDialogGraph : Definition
{
    public List<Definition?> nodes = [];

    private bool offersMore;

    /// <summary>Names the nodes by their place. Hosts and guests find them by these names, so their order must be the same.</summary>
    public List<BaseNpcDialog?> GetDialogs()
    {
        for (var i = 0; i < nodes?.Count; i++)
            nodes[i]?.Name = $"{Name} {i}";
        if (!offersMore)
            nodes?.ForEach(node => (node as NpcDialog)?.OfferMore());
        offersMore = true;
        return [.. (nodes ?? []).Select(node => node as BaseNpcDialog)];
    }
}
