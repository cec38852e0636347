/*
 * Carries the amount of cash together with the ids of the gachas.
 */
namespace Torvane;

public partial class ResponseGachaInfoMessage : ResponseMessageWithData
{
    public int cash;
    public List<int> gachaIds = [];
}
