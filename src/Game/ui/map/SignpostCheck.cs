namespace Brevant;

/// <summary>Finds arms that would point to a place which their map doesn't name.</summary>
internal sealed class SignpostCheck : IContentCheck
{
    public IEnumerable<string> Check(EngineObject asset) =>
        from post in (asset as GameObject)?.GetAllInChildren<Signpost>(true) ?? []
        from key in post.FindUnknown()
        select $"'{post.GameObject.Name}' points to {key}, which its map doesn't name";
}
