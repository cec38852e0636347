namespace Torvane;

/// <summary>The response means something only on success.</summary>
public partial struct DatabaseApiResult<T>
{
    public bool IsError;
    public string? Error;
    public T Response;

    public readonly bool IsSuccess => !IsError;
}
