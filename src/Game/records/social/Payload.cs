namespace Torvane;

public partial class Payload
{
}
