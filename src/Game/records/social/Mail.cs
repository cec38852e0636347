namespace Torvane;

public partial class Mail
{
}
