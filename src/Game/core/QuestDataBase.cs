namespace Torvane;

public partial class QuestDataBase : Definition
{
}
