/*
 * Reports whether a database call without a response worked; a default value counts as success.
 */
namespace Torvane;

public partial struct DatabaseApiResult
{
    public bool IsError;
    public string? Error;

    public readonly bool IsSuccess => !IsError;
}
