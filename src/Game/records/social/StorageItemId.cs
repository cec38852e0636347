namespace Torvane;

public partial struct StorageItemId
{
}
