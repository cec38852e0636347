/*
 * Sets how the player's networked values travel and turns their changes into events for the rest
 * of the game. SetupNetElements chooses delivery and receivers for each value, and OnSetup then
 * ties each value's Changed to the matching event, once per entity. Values that tell who the
 * player is go through HookIdentity, which marks the totals before the event is raised. A change
 * of id or title also leads to SubscribeIfKnown, which makes the player known to the client's
 * character handlers.
 */
using Engine.Net;

namespace Torvane;

public abstract partial class BasePlayerCharacterEntity
{
    public event Action<int>? onDataIdChange;
    public event Action<int>? onFactionIdChange;
    public event Action<float>? onStatPointChange;
    public event Action<float>? onSkillPointChange;
    public event Action<int>? onVipExpChange;
    public event Action<int>? onVipLevelChange;
    public event Action<int>? onGoldChange;
    public event Action<int>? onUserGoldChange;
    public event Action<int>? onUserCashChange;
    public event Action<int>? onPartyIdChange;
    public event Action<int>? onGuildIdChange;
    public event Action<int>? onIconDataIdChange;
    public event Action<int>? onFrameDataIdChange;
    public event Action<int>? onTitleDataIdChange;
    public event Action<bool>? onIsPkOnChange;
    public event Action<int>? onPkPointChange;
    public event Action<int>? onConsecutivePkKillsChange;
    public event Action<bool>? onIsWarpingChange;
    /// <summary>
    /// The list events carry the operation and the index, not the entry, so a listener reads the
    /// list itself.
    /// </summary>
    public event Action<SyncListOperation, int>? onHotkeysOperation;
    public event Action<SyncListOperation, int>? onQuestsOperation;
    public event Action<SyncListOperation, int>? onCurrenciesOperation;
    public event Action<SyncListOperation, int>? onPrivateBoolsOperation;
    public event Action<SyncListOperation, int>? onPrivateIntsOperation;
    public event Action<SyncListOperation, int>? onPrivateFloatsOperation;
    public event Action<SyncListOperation, int>? onPublicBoolsOperation;
    public event Action<SyncListOperation, int>? onPublicIntsOperation;
    public event Action<SyncListOperation, int>? onPublicFloatsOperation;

    /// <summary>
    /// Keeps a repeated OnSetup from adding the handlers again, which would raise each event twice
    /// for one change.
    /// </summary>
    private bool isHooked;

    protected override void SetupNetElements()
    {
        base.SetupNetElements();
        // Only the delivery is set here; the mode stays as it was. A value that just its owner
        // should get belongs in the next group.
        foreach (var field in (SyncElement[])[dataId, factionId, partyId, guildId, iconDataId, frameDataId, titleDataId, isPkOn, pkPoint, vipLevel])
            field.Delivery = Delivery.ReliableOrdered;
        // These go to the owner alone, so on another player's client they don't arrive and can't
        // be relied on, nor can the events tied to them.
        foreach (var field in (SyncElement[])
            [
                statPoint, skillPoint, gold, userGold, userCash, vipExp, respawnMapName, respawnPosition,
                consecutivePkKills, isWarping, hotkeys, quests, currencies, privateBools, privateInts, privateFloats,
            ])
        {
            field.Delivery = Delivery.ReliableOrdered;
            field.Mode = SyncMode.ServerToOwnerClient;
        }
        lastDeadTime.Mode = SyncMode.ServerToOwnerClient;
        // With mode None these lists aren't synchronised at all, not even to the owner.
        serverBools.Mode = serverInts.Mode = serverFloats.Mode = SyncMode.None;
        // The player turns and chooses targets; the others learn it through the server.
        pitch.OwnerNeeds = targetEntityId.OwnerNeeds = Sender.IsAnybody;
        // Both reach the server as Sequenced, which suits values where a newer one replaces the
        // older.
        pitch.Delivery = pitch.OwnerDelivery = targetEntityId.OwnerDelivery = Delivery.Sequenced;
        // From the server onwards the target differs from the pitch: it goes out reliably and in
        // order, so the others don't miss a change of target.
        targetEntityId.Delivery = Delivery.ReliableOrdered;
    }

    protected override void OnSetup()
    {
        base.OnSetup();
        if (isHooked)
            return;
        isHooked = true;
        // Id and name may arrive in either order, so both are watched. If the id comes first, the
        // name is still empty and nothing happens; the name's arrival then finds both and
        // subscribes.
        id.Changed += (_, _) => SubscribeIfKnown();
        syncTitle.Changed += (_, _) => SubscribeIfKnown();
        // The lambda reads the event anew at each change, so listeners that join after OnSetup are
        // heard too. Handing over the event's delegate itself would fix the listeners of this
        // moment.
        HookIdentity(dataId, value => onDataIdChange?.Invoke(value));
        HookIdentity(factionId, value => onFactionIdChange?.Invoke(value));
        HookIdentity(partyId, value => onPartyIdChange?.Invoke(value));
        HookIdentity(guildId, value => onGuildIdChange?.Invoke(value));
        HookIdentity(iconDataId, value => onIconDataIdChange?.Invoke(value));
        HookIdentity(frameDataId, value => onFrameDataIdChange?.Invoke(value));
        HookIdentity(titleDataId, value => onTitleDataIdChange?.Invoke(value));
        // From here on the values only raise their event and leave the totals unmarked.
        statPoint.Changed += (_, value) => onStatPointChange?.Invoke(value);
        skillPoint.Changed += (_, value) => onSkillPointChange?.Invoke(value);
        gold.Changed += (_, value) => onGoldChange?.Invoke(value);
        userGold.Changed += (_, value) => onUserGoldChange?.Invoke(value);
        userCash.Changed += (_, value) => onUserCashChange?.Invoke(value);
        vipExp.Changed += (_, value) => onVipExpChange?.Invoke(value);
        vipLevel.Changed += (_, value) => onVipLevelChange?.Invoke(value);
        isPkOn.Changed += (_, value) => onIsPkOnChange?.Invoke(value);
        pkPoint.Changed += (_, value) => onPkPointChange?.Invoke(value);
        consecutivePkKills.Changed += (_, value) => onConsecutivePkKillsChange?.Invoke(value);
        isWarping.Changed += (_, value) => onIsWarpingChange?.Invoke(value);
        hotkeys.Changed += (operation, index) => onHotkeysOperation?.Invoke(operation, index);
        quests.Changed += (operation, index) => onQuestsOperation?.Invoke(operation, index);
        currencies.Changed += (operation, index) => onCurrenciesOperation?.Invoke(operation, index);
        privateBools.Changed += (operation, index) => onPrivateBoolsOperation?.Invoke(operation, index);
        privateInts.Changed += (operation, index) => onPrivateIntsOperation?.Invoke(operation, index);
        privateFloats.Changed += (operation, index) => onPrivateFloatsOperation?.Invoke(operation, index);
        publicBools.Changed += (operation, index) => onPublicBoolsOperation?.Invoke(operation, index);
        publicInts.Changed += (operation, index) => onPublicIntsOperation?.Invoke(operation, index);
        publicFloats.Changed += (operation, index) => onPublicFloatsOperation?.Invoke(operation, index);
    }

    /// <summary>
    /// Adds one handler that does both steps in a fixed order.
    /// </summary>
    private void HookIdentity(SyncField<int> field, Action<int> changed) =>
        field.Changed += (_, value) =>
        {
            // Comes before the event, so a listener that asks for the totals finds them already
            // marked.
            MarkTotals();
            changed(value);
        };

    // Others find a player by id and by name, so both must be there.
    private void SubscribeIfKnown()
    {
        if (Id.Length > 0 && CharacterName.Length > 0)
            GameInstance.ClientCharacterHandlers?.SubscribePlayerCharacter(this);
    }
}
