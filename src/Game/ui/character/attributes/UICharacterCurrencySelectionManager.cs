/*
 * Names the event and manager types with which currencies are selected, by their data or by their
 * row.
 */
namespace Torvane;

public class CharacterCurrencyEvent : AuthoredEvent<UICharacterCurrencyData>;

public class UICharacterCurrencyEvent : AuthoredEvent<UICharacterCurrency>;

public partial class UICharacterCurrencySelectionManager :
    UISelectionManager<UICharacterCurrencyData, UICharacterCurrency, CharacterCurrencyEvent, UICharacterCurrencyEvent>;
