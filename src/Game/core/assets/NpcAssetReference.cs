namespace Torvane;

public partial class NpcAssetReference
{
}
