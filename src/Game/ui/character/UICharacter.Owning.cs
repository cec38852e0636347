/*
 * Keeps the panel in step with the player's own character through that character's events.
 * OnEnabled loads him and subscribes, OnDisabled unsubscribes, and the handlers set Data again or
 * redraw the VIP level. ShowOther ends the following before it sets somebody else.
 */
using Engine.Net;

namespace Torvane;

// Following the player's own character.
public partial class UICharacter
{
    /// <summary>
    /// The entity that holds our handlers, or null when none does. It is remembered because the
    /// playing entity may be another one by the time the handlers are removed.
    /// </summary>
    private BasePlayerCharacterEntity? followed;

    public bool NotForOwningCharacter
    {
        get => notForOwningCharacter;
        set
        {
            notForOwningCharacter = value;
            RegisterOwningCharacterEvents();
        }
    }

    /// <summary>Somebody else than the player's own character.</summary>
    public void ShowOther(ICharacterData? other)
    {
        // The flag comes first: its setter drops the handlers, so no later event puts the own
        // character in place of the other.
        NotForOwningCharacter = true;
        Data = other;
    }

    public void RegisterOwningCharacterEvents()
    {
        // Removing the old handlers first keeps repeated calls from adding them twice, and moves
        // them over when the entity has changed.
        UnregisterOwningCharacterEvents();
        if (notForOwningCharacter || GameInstance.PlayingCharacterEntity is not { } entity)
            return;
        followed = entity;
        entity.onRecached += UpdateOwningCharacterData;
        entity.onCurrenciesOperation += OnCurrenciesOperation;
        entity.onVipLevelChange += OnVipLevelChange;
    }

    public void UnregisterOwningCharacterEvents()
    {
        if (followed is null)
            return;
        followed.onRecached -= UpdateOwningCharacterData;
        followed.onCurrenciesOperation -= OnCurrenciesOperation;
        followed.onVipLevelChange -= OnVipLevelChange;
        followed = null;
    }

    public void UpdateOwningCharacterData()
    {
        if (notForOwningCharacter || GameInstance.PlayingCharacter is not { } character)
            return;
        Data = character;
        OnVipLevelChange(0);
    }

    protected override void OnEnabled()
    {
        UpdateOwningCharacterData();
        RegisterOwningCharacterEvents();
        base.OnEnabled();
    }

    protected override void OnDisabled()
    {
        UnregisterOwningCharacterEvents();
        base.OnDisabled();
    }

    private void OnCurrenciesOperation(SyncListOperation operation, int index) => UpdateOwningCharacterData();

    private void OnVipLevelChange(int level)
    {
        // The argument is overwritten with the entity's current level, which is why
        // UpdateOwningCharacterData can pass 0.
        level = GameInstance.PlayingCharacterEntity?.VipLevel ?? 0;
        uiVip?.SetActive(true);
        uiVipLevelText?.text = TextFormat.Number(level, "0");
        VipNameFrame.Show(uiNameFrameImage, uiNameFrames, level);
    }
}
