/*
 * Answers a read mark with an error key and the mail, which may be null.
 */
namespace Torvane;

public partial struct UpdateReadMailStateResp : IDatabaseRecord
{
    public UITextKeys Error { get; set; }
    public Mail? Mail { get; set; }
}
