/*
 * Brings back how many users the central server has on maps.
 */
namespace Torvane.MMO;

public partial class ResponseUserCountMessage : ResponseMessage
{
    public int userCount;
}
