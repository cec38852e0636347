namespace QEL;

/// <summary>What a button of the mouse does, and whether it's down.</summary>
public partial class BindMouseData
{
    public const int Left = 0;
    public const int Right = 1;

    public int Key;
    public Action? OnKeyDown;

    /// <summary>While it's held, with the way since the frame before.</summary>
    public Action<Vector3>? OnMove;

    public Action? OnKeyUp;

    /// <summary>1 while it's down.</summary>
    public int Phase;

    public Vector3 StartPosition;
    public Vector3 LastPosition;
    public double StartTime;
}
