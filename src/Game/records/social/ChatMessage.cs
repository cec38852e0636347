namespace Torvane;

public partial struct ChatMessage
{
}
