namespace Torvane;

public partial class SummonBuffsSaveData
{
}
