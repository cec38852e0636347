namespace Torvane;

public abstract partial class BaseNpcDialog : BaseGameData
{
}
