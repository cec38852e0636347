/*
 * Binds the generic selection manager to mail entries, their rows and the two event types below.
 */
namespace Torvane;

public class MailListEntryEvent : AuthoredEvent<MailListEntry>;

public class UIMailListEntryEvent : AuthoredEvent<UIMailListEntry>;

public partial class UIMailListSelectionManager : UISelectionManager<MailListEntry, UIMailListEntry, MailListEntryEvent, UIMailListEntryEvent>;
