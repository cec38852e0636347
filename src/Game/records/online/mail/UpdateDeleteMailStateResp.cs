/*
 * Answers a mail deletion with a text key for the error.
 */
namespace Torvane;

public partial struct UpdateDeleteMailStateResp : IDatabaseRecord
{
    public UITextKeys Error { get; set; }
}
