using Engine.Storage;
using Engine.Web;

namespace Torvane;

/// <summary>With the record that was answered; its default if there is none, or none that can be read.</summary>
public sealed class RestResult<T> : RestResult
{
    public RestResult(WebRequest request) : base(request)
    {
        if (HasFailed)
            return;
        try
        {
            Content = Json.FromJson<T>(StringContent);
        }
        catch (FormatException error)
        {
            Log.Error($"Can't deserialize content: {StringContent}, {error.Message}");
        }
    }

    public T? Content { get; }
}
