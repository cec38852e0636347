namespace QEL;

/// <summary>What a key does, and whether it's down.</summary>
public partial class BindKeyboardData
{
    public int Key;
    public Action? OnKeyDown;
    public Action? OnHold;
    public Action? OnKeyUp;

    /// <summary>1 while it's down.</summary>
    public int Phase;
}
