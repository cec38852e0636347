/*
 * Names the event and manager types with which icons are selected, by definition or row.
 */
namespace Torvane;

public class PlayerIconEvent : AuthoredEvent<PlayerIcon?>;

public class UIPlayerIconEvent : AuthoredEvent<UIPlayerIcon>;

public partial class UIPlayerIconSelectionManager : UISelectionManager<PlayerIcon?, UIPlayerIcon, PlayerIconEvent, UIPlayerIconEvent>;
