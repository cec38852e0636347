namespace Torvane;

public partial class LogInventory : LogBase
{
    public string? CharId;
    public string? CharName;
    public LogKind LogKind;
    public int DataId;

    /// <summary>-1 when the change isn't tied to one slot.</summary>
    public int Idx;
    public int Amount;
    public string? FinalSlots;
    public string? StackTrace;
}
