namespace Torvane;

/// <summary>Somebody on a map. What isn't stated here is as his template says.</summary>
public partial struct Npc
{
    public NpcEntity? entityPrefab;
    public Vector3 position;
    public Vector3 rotation;
    public string? title;
    public string? description;
    public BaseNpcDialog? startDialog;
    public NpcDialogGraph? graph;

    public readonly string Title => string.IsNullOrEmpty(title) ? entityPrefab?.EntityTitle ?? "" : title;

    /// <summary>Whoever isn't described speaks for himself.</summary>
    public readonly string Description => string.IsNullOrEmpty(description)
        ? ((graph?.nodes.FirstOrDefault() as BaseNpcDialog ?? startDialog) ?? entityPrefab?.StartDialog)?.Description ?? ""
        : description;
}
