namespace Torvane;

public partial struct Npc
{
    public NpcEntity? entityPrefab;
    public Vector3 position;
    public Vector3 rotation;
    public string? title;
    public string? description;
    public BaseNpcDialog? startDialog;
    public NpcDialogGraph? graph;
}
