namespace Torvane;

public partial class NpcEntity : BaseGameEntity
{
    public BaseNpcDialog? startDialog;
    public NpcDialogGraph? graph;
}
