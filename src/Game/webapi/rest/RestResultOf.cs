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
            IsReadable = Content is not null && !string.IsNullOrWhiteSpace(StringContent);
        }
        catch (FormatException error)
        {
            Error = error.Message;
        }
        if (!IsReadable)
            Log.Error($"Can't deserialize content: {StringContent}, {Error}");
    }

    public T? Content { get; }

    /// <summary>An answer came, and it is such a record.</summary>
    public bool IsReadable { get; }
}
