/*
 * Answers a sent mail with a text key for the error.
 */
namespace Torvane;

public partial struct SendMailResp : IDatabaseRecord
{
    public UITextKeys Error { get; set; }
}
