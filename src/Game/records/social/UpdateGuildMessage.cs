namespace Torvane;

public partial struct UpdateGuildMessage
{
}
