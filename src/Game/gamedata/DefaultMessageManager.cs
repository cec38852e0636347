namespace Torvane;

public partial class DefaultMessageManager : BaseMessageManager
{
}
