/*
 * Records one side of a deal, with the other character named.
 */
namespace Torvane;

public partial class LogDeal : LogBase
{
    public string? CharId;
    public string? CharName;
    public string? OtherCharId;
    public string? OtherCharName;
    public int Gold;
    public string? Items;
}
