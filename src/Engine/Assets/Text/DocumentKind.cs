namespace Engine;

public enum DocumentKind
{
    Definition,
    Template,
    Scene,
}
