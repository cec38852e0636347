namespace Torvane;

public partial struct PkData
{
}
