namespace Torvane;

public partial interface IBuildingSaveData
{
}
