namespace Torvane;

public partial struct UpdateMapInfoMessage
{
}
