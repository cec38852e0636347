namespace Engine.Net;

/// <summary>Two templates of one number would be taken for each other by every peer.</summary>
internal sealed class NetworkAssetCheck : IContentCheck
{
    private readonly Dictionary<int, string> known = [];

    public IEnumerable<string> Check(EngineObject asset)
    {
        if (asset is not GameObject { IsTemplate: true } template || template.Get<NetworkIdentity>() is not { } identity)
            return [];
        return known.TryAdd(identity.HashAssetId, template.Address)
            ? []
            : [$"peers take this template for {known[identity.HashAssetId]}: it needs another {nameof(NetworkIdentity.assetId)}"];
    }
}
