namespace Torvane;

public partial class AssetReferenceData
{
}
