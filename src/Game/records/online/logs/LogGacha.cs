/*
 * Records a gacha draw with its price and the user's cash.
 */
namespace Torvane;

public partial class LogGacha : LogBase
{
    public string? UserId;
    public string? CharId;
    public string? CharName;
    public int DataId;
    public int Amount;
    public int Price;
    public int Cash;
}
