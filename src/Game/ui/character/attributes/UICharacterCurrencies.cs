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
            FollowOwningCharacter();
        }
    }

    public virtual IPlayerCharacterData? Character { get; protected set; }

    protected override ICharacterData? Owner => Character;

    public void UpdateData(IPlayerCharacterData? character) => UpdateData(character, character?.Currencies);

    public virtual void UpdateData(IPlayerCharacterData? character, IList<CharacterCurrency>? currencies)
    {
        Character = character;
        ShowRows(character is null ? [] : currencies?.Select(entry => new UICharacterCurrencyData(entry)).ToArray() ?? []);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        UpdateOwningCharacterData();
        FollowOwningCharacter();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Unfollow();
    }

    protected override object? IdOf(UICharacterCurrencyData record) =>
        record.characterCurrency is { dataId: not 0 } entry ? entry.dataId : null;

    private void UpdateOwningCharacterData()
    {
        if (!notForOwningCharacter && GameInstance.PlayingCharacter is { } character)
            UpdateData(character);
    }

    private void FollowOwningCharacter()
    {
        Unfollow();
        if (notForOwningCharacter || GameInstance.PlayingCharacterEntity is not { } entity)
            return;
        followed = entity;
        entity.onCurrenciesOperation += OnCurrenciesOperation;
    }

    private void Unfollow()
    {
        followed?.onCurrenciesOperation -= OnCurrenciesOperation;
        followed = null;
    }

    private void OnCurrenciesOperation(SyncListOperation operation, int index) => UpdateOwningCharacterData();
}
