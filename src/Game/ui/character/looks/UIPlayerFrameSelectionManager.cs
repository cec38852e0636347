/*
 * Names the event and manager types with which frames are selected, by definition or row.
 */
namespace Torvane;

public class PlayerFrameEvent : AuthoredEvent<PlayerFrame?>;

public class UIPlayerFrameEvent : AuthoredEvent<UIPlayerFrame>;

public partial class UIPlayerFrameSelectionManager : UISelectionManager<PlayerFrame?, UIPlayerFrame, PlayerFrameEvent, UIPlayerFrameEvent>;
