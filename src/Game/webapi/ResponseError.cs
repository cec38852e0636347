namespace Brevant;

/// <summary>What a service answers when it refuses.</summary>
public partial class ResponseError
{
    public string? type;
    public int status;
    public string? title;
    public string? message;
}
