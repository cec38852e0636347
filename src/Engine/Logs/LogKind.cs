namespace Engine;

public enum LogKind
{
    Info,
    Warning,
    Error,

    /// <summary>An error that came as an exception.</summary>
    Exception,
}
