namespace Torvane;

public partial class BuildingSaveData : IBuildingSaveData
{
}
