/*
 * Lists a character's currencies as rows made from the records that UpdateData is given. While
 * enabled and not marked as showing somebody else, it listens to the playing character's entity
 * and fills itself anew from GameInstance.PlayingCharacter at each reported currency operation.
 * With the mark set, a caller has to pass the character in.
 */
using Engine.Net;

namespace Torvane;

/// <summary>A character's currencies; the player's own unless somebody else fills it.</summary>
public partial class UICharacterCurrencies :
    CharacterRecordList<UICharacterCurrencyData, UICharacterCurrency, UICharacterCurrencySelectionManager>
{
    public bool notForOwningCharacter;

    private BasePlayerCharacterEntity? followed;

    public bool NotForOwningCharacter
    {
        get => notForOwningCharacter;
        set
        {
            notForOwningCharacter = value;
            // Moves the subscription at once, but leaves the rows as they are until the next
            // UpdateData.
            Follow(notForOwningCharacter ? null : GameInstance.PlayingCharacterEntity);
        }
    }

    public virtual IPlayerCharacterData? Character { get; protected set; }

    protected override ICharacterData? Owner => Character;

    public void UpdateData(IPlayerCharacterData? character) => UpdateData(character, character?.Currencies);

    public virtual void UpdateData(IPlayerCharacterData? character, IList<CharacterCurrency>? currencies)
    {
        Character = character;
        // No character and no currency list both hand over an empty set of rows.
        ShowRows(character is null ? [] : currencies?.Select(entry => new UICharacterCurrencyData(entry)).ToArray() ?? []);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        UpdateOwningCharacterData();
        Follow(notForOwningCharacter ? null : GameInstance.PlayingCharacterEntity);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Follow(null);
    }

    /// <summary>
    /// A currency with data id 0 has no identity.
    /// </summary>
    protected override object? IdOf(UICharacterCurrencyData record) =>
        record.characterCurrency is { dataId: not 0 } entry ? entry.dataId : null;

    private void UpdateOwningCharacterData()
    {
        if (!notForOwningCharacter && GameInstance.PlayingCharacter is { } character)
            UpdateData(character);
    }

    private void Follow(BasePlayerCharacterEntity? character)
    {
        // Letting go of the former entity first keeps a repeated call, as from the setter and then
        // OnEnabled, from subscribing twice.
        followed?.onCurrenciesOperation -= OnCurrenciesOperation;
        followed = character;
        followed?.onCurrenciesOperation += OnCurrenciesOperation;
    }

    private void OnCurrenciesOperation(SyncListOperation operation, int index) => UpdateOwningCharacterData();
}
