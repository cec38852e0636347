using Engine.Pictures;

namespace Torvane;

/// <summary>Who may stand in for whom, so that those who do the same don't look the same.</summary>
public sealed class Folk : Definition
{
    public List<FolkKind> kinds = [];

    public FolkKind? FindKind(Model model) => kinds.Find(kind => kind.looks.Contains(model));
}

public sealed class FolkKind
{
    public List<Model> looks = [];
}
