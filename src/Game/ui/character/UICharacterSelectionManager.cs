/*
 * Binds the generic selection manager to characters and their panels, and gives events for data,
 * panels and models named types.
 */
namespace Torvane;

public class CharacterDataEvent : AuthoredEvent<ICharacterData?>;

public class UICharacterEvent : AuthoredEvent<UICharacter>;

public class CharacterModelEvent : AuthoredEvent<BaseCharacterModel>;

public partial class UICharacterSelectionManager : UISelectionManager<ICharacterData?, UICharacter, CharacterDataEvent, UICharacterEvent>;
