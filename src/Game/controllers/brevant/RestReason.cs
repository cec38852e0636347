namespace Torvane;

/// <summary>Why a character that plays by itself does nothing.</summary>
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
}
