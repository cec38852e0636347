/*
 * Binds the generic selection manager and its two events to player titles; the selected data may
 * be null.
 */
namespace Torvane;

public class PlayerTitleEvent : AuthoredEvent<PlayerTitle?>;

public class UIPlayerTitleEvent : AuthoredEvent<UIPlayerTitle>;

public partial class UIPlayerTitleSelectionManager : UISelectionManager<PlayerTitle?, UIPlayerTitle, PlayerTitleEvent, UIPlayerTitleEvent>;
