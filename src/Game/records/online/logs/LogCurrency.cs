/*
 * Records a currency change, with both the amount and the final amount.
 */
namespace Torvane;

public partial class LogCurrency : LogBase
{
    public string? CharId;
    public string? CharName;
    public LogKind LogKind;
    public int DataId;
    public int Amount;
    public int FinalAmount;
    public string? StackTrace;
}
