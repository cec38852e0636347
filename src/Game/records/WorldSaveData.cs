namespace Torvane;

public partial class WorldSaveData
{
}
