namespace Torvane;

public partial class ResourcesFolderGameDatabase : BaseGameDatabase
{
}
