namespace Torvane;

/// <summary>Why a character that goes or plays by itself does nothing.</summary>
public enum RestReason
{
    None,
    SafeArea,
    NothingNear,
    Sheathed,
    NoTool,
    OtherTool,
    NoAmmo,
    TooStrong,
    Water,
}
