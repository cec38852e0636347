namespace Torvane;

/// <summary>The response means something only on success.</summary>
public partial struct DatabaseApiResult<T>
{
    public bool IsError;
    public string? Error;
    public T Response;

    /// <summary>The service has answered, and it was no.</summary>
    internal bool IsRefused;

    public readonly bool IsSuccess => !IsError;
}
