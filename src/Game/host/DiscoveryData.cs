namespace Torvane;

/// <summary>What a host tells about itself on the local network. The names are those of its JSON.</summary>
public record struct DiscoveryData(string id, string characterName, int level);
