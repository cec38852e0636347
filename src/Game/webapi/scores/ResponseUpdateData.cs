/*
 * Answers a score update; the castle wars handlers log only its type.
 */
namespace VYD;

public partial class ResponseUpdateData
{
    public int status;
    public string? title;
    public string? message;
    public string? type;
}
