namespace Torvane;

public abstract partial class BaseCustomQuestTask : Definition
{
}
