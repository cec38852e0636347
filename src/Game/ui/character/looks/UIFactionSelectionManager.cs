/*
 * Names the event and manager types with which factions are selected.
 */
namespace Torvane;

public class FactionEvent : AuthoredEvent<Faction?>;

public class UIFactionEvent : AuthoredEvent<UIFaction>;

public partial class UIFactionSelectionManager : UISelectionManager<Faction?, UIFaction, FactionEvent, UIFactionEvent>;
