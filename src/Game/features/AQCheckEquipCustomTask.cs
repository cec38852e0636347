namespace Torvane;

public partial class AQCheckEquipCustomTask : BaseCustomQuestTask
{
}
