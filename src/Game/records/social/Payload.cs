using Engine.Storage;

namespace Torvane;

/// <summary>A record that carries one more object, whose type it needn't know.</summary>
public partial class Payload
{
    /// <summary>JSON.</summary>
    public string? payload;

    public void InitPayload(object obj) => payload = Json.ToJson(obj);

    public void InitPayload(string rawPayload) => payload = rawPayload;

    public void ResetPayload() => payload = null;

    public T? GetObject<T>() where T : class => Json.FromJson<T>(payload);
}
