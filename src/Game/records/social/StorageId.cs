namespace Torvane;

public partial struct StorageId
{
}
