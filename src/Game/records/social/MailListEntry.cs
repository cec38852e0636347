namespace Torvane;

public partial class MailListEntry
{
}
