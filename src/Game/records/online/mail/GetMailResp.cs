/*
 * Carries one mail, or null when there is none to give.
 */
namespace Torvane;

public partial struct GetMailResp : IDatabaseRecord
{
    public Mail? Mail { get; set; }
}
