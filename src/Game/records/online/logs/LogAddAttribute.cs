/*
 * Records a character's attribute gain, with the stat points alongside.
 */
namespace Torvane;

public partial class LogAddAttribute : LogBase
{
    public string? CharId;
    public string? CharName;
    public int DataId;
    public int Amount;
    public int StatPoint;
}
