namespace Brevant;

public enum DialogState
{
    Initialize = -1,
    Open = 0,
    FadeIn = 1,
    Idle = 2,
    FadeOut = 3,

    /// <summary>Kept, to be shown again.</summary>
    Hide = 4,

    Close = 5,
}
