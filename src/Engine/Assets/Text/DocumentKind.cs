namespace Engine;

public enum DocumentKind
{
    Definition,
    Template,
    Scene,

    /// <summary>Not authored here: its bytes are handed out as they are.</summary>
    File,
}
