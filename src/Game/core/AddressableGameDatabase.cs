namespace Torvane;

public partial class AddressableGameDatabase : BaseGameDatabase
{
}
