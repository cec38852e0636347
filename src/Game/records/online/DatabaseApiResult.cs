namespace Torvane;

public partial struct DatabaseApiResult
{
    public bool IsError;
    public string? Error;

    /// <summary>The service has answered, and it was no.</summary>
    internal bool IsRefused;

    public readonly bool IsSuccess => !IsError;
}
