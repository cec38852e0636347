/*
 * Sets how the character's synchronised fields travel and turns their changes into work and
 * events. SetupNetElements chooses delivery and audience, and OnSetup ties each field to a handler
 * below, after Unsubscribe has removed the ties of an earlier setup. Handlers of single values
 * mark totals or appearance as outdated where needed and then raise the public event. Handlers of
 * lists mostly just note the operation in a recaching state, so what is derived from the lists is
 * not rebuilt inside them.
 */
using Engine.Net;

namespace Torvane;

/// <summary>What travels to whom, and what happens when it changes.</summary>
public abstract partial class BaseCharacterEntity
{
    public event Action? onRecached;
    public event Action<string>? onIdChange;
    public event Action<string>? onCharacterNameChange;
    public event Action<int>? onLevelChange;
    public event Action<int>? onExpChange;
    public event Action<bool>? onIsImmuneChange;
    public event Action<int>? onCurrentMpChange;
    public event Action<int>? onCurrentFoodChange;
    public event Action<int>? onCurrentWaterChange;
    public event Action<byte>? onEquipWeaponSetChange;
    public event Action<bool>? onIsWeaponsSheathedChange;
    public event Action<ushort>? onPitchChange;
    public event Action<AimPosition>? onAimPositionChange;
    public event Action<uint>? onTargetEntityIdChange;
    public event Action<SyncListOperation, int>? onSelectableWeaponSetsOperation;
    public event Action<SyncListOperation, int>? onAttributesOperation;
    public event Action<SyncListOperation, int>? onSkillsOperation;
    public event Action<SyncListOperation, int>? onSkillUsagesOperation;
    public event Action<SyncListOperation, int>? onBuffsOperation;
    public event Action<SyncListOperation, int>? onEquipItemsOperation;
    public event Action<SyncListOperation, int>? onNonEquipItemsOperation;
    public event Action<SyncListOperation, int>? onStorageItemsOperation;
    public event Action<SyncListOperation, int>? onSummonsOperation;

    protected override void SetupNetElements()
    {
        // The base goes first, so the choices below have the last word on the fields that they
        // name.
        base.SetupNetElements();
        // Reliable and ordered, because a lost or overtaken update of such a value would leave the
        // receiver with an old one until it changes again.
        id.Delivery = Delivery.ReliableOrdered;
        level.Delivery = Delivery.ReliableOrdered;
        exp.Delivery = Delivery.ReliableOrdered;
        isImmune.Delivery = Delivery.ReliableOrdered;
        currentHp.Delivery = Delivery.ReliableOrdered;
        currentMp.Delivery = Delivery.ReliableOrdered;
        currentFood.Delivery = Delivery.ReliableOrdered;
        currentWater.Delivery = Delivery.ReliableOrdered;
        equipWeaponSet.Delivery = Delivery.ReliableOrdered;
        targetEntityId.Delivery = Delivery.ReliableOrdered;
        isWeaponsSheathed.OwnerNeeds = Sender.IsAnybody;
        // The owner has a delivery of its own for this field, so both are set; setting only
        // Delivery would leave the owner's way as it was.
        isWeaponsSheathed.Delivery = isWeaponsSheathed.OwnerDelivery = Delivery.ReliableOrdered;
        aimPosition.OwnerNeeds = Sender.IsAnybody;
        // These four lists go from the server to the owning client. Code that runs for other
        // players' characters must not count on finding entries in them.
        skillUsages.Mode = SyncMode.ServerToOwnerClient;
        nonEquipItems.Mode = SyncMode.ServerToOwnerClient;
        storageItems.Mode = SyncMode.ServerToOwnerClient;
        summons.Mode = SyncMode.ServerToOwnerClient;
    }

    protected override void OnSetup()
    {
        base.OnSetup();
        // It begins a frame after it came. Until then it would stand there naked.
        if (!_isDressed)
            ShowBody(false);
        // Without this a second setup would attach each handler twice, and one level-up would
        // raise onLevelChange twice. On the first setup there is nothing to remove, which does no
        // harm.
        Unsubscribe();
        // Each line from here needs its counterpart in Unsubscribe. A handler added only here
        // would pile up with every reuse of the entity.
        id.Changed += OnIdChange;
        syncTitle.Changed += OnCharacterNameChange;
        level.Changed += OnLevelChange;
        exp.Changed += OnExpChange;
        isImmune.Changed += OnIsImmuneChange;
        currentMp.Changed += OnCurrentMpChange;
        currentFood.Changed += OnCurrentFoodChange;
        currentWater.Changed += OnCurrentWaterChange;
        equipWeaponSet.Changed += OnEquipWeaponSetChange;
        isWeaponsSheathed.Changed += OnIsWeaponsSheathedChange;
        pitch.Changed += OnPitchChange;
        aimPosition.Changed += OnAimPositionChange;
        targetEntityId.Changed += OnTargetEntityIdChange;
        selectableWeaponSets.Changed += OnSelectableWeaponSetsOperation;
        attributes.Changed += OnAttributesOperation;
        skills.Changed += OnSkillsOperation;
        skillUsages.Changed += OnSkillUsagesOperation;
        buffs.Changed += OnBuffsOperation;
        equipItems.Changed += OnEquipItemsOperation;
        nonEquipItems.Changed += OnNonEquipItemsOperation;
        storageItems.Changed += OnStorageItemsOperation;
        summons.Changed += OnSummonsOperation;
    }

    // A reused entity is set up again.
    private void Unsubscribe()
    {
        // Mirrors the subscriptions in OnSetup one for one.
        id.Changed -= OnIdChange;
        syncTitle.Changed -= OnCharacterNameChange;
        level.Changed -= OnLevelChange;
        exp.Changed -= OnExpChange;
        isImmune.Changed -= OnIsImmuneChange;
        currentMp.Changed -= OnCurrentMpChange;
        currentFood.Changed -= OnCurrentFoodChange;
        currentWater.Changed -= OnCurrentWaterChange;
        equipWeaponSet.Changed -= OnEquipWeaponSetChange;
        isWeaponsSheathed.Changed -= OnIsWeaponsSheathedChange;
        pitch.Changed -= OnPitchChange;
        aimPosition.Changed -= OnAimPositionChange;
        targetEntityId.Changed -= OnTargetEntityIdChange;
        selectableWeaponSets.Changed -= OnSelectableWeaponSetsOperation;
        attributes.Changed -= OnAttributesOperation;
        skills.Changed -= OnSkillsOperation;
        skillUsages.Changed -= OnSkillUsagesOperation;
        buffs.Changed -= OnBuffsOperation;
        equipItems.Changed -= OnEquipItemsOperation;
        nonEquipItems.Changed -= OnNonEquipItemsOperation;
        storageItems.Changed -= OnStorageItemsOperation;
        summons.Changed -= OnSummonsOperation;
    }

    /// <summary>
    /// Drops isInitial, as the other handlers of single values do, so a listener cannot tell a
    /// first value from a later change.
    /// </summary>
    private void OnIdChange(bool isInitial, string value) => onIdChange?.Invoke(value);

    private void OnCharacterNameChange(bool isInitial, string value) => onCharacterNameChange?.Invoke(value);

    /// <summary>
    /// Marks the totals before it raises the event, so a listener already finds them marked as
    /// outdated.
    /// </summary>
    private void OnLevelChange(bool isInitial, int value)
    {
        MarkTotals();
        onLevelChange?.Invoke(value);
    }

    private void OnExpChange(bool isInitial, int value) => onExpChange?.Invoke(value);

    private void OnIsImmuneChange(bool isInitial, bool value) => onIsImmuneChange?.Invoke(value);

    private void OnCurrentMpChange(bool isInitial, int value) => onCurrentMpChange?.Invoke(value);

    private void OnCurrentFoodChange(bool isInitial, int value) => onCurrentFoodChange?.Invoke(value);

    private void OnCurrentWaterChange(bool isInitial, int value) => onCurrentWaterChange?.Invoke(value);

    /// <summary>
    /// An override must call this one, or the switch is not noted, totals and looks are not marked
    /// and nobody hears of the change.
    /// </summary>
    protected virtual void OnEquipWeaponSetChange(bool isInitial, byte value)
    {
        _isWeaponSetSwitched = true;
        MarkTotals();
        MarkToUpdateAppearances();
        onEquipWeaponSetChange?.Invoke(value);
    }

    /// <summary>
    /// Marks only the looks, not the totals, unlike a change of the weapon set.
    /// </summary>
    protected virtual void OnIsWeaponsSheathedChange(bool isInitial, bool value)
    {
        MarkToUpdateAppearances();
        onIsWeaponsSheathedChange?.Invoke(value);
    }

    private void OnPitchChange(bool isInitial, ushort value) => onPitchChange?.Invoke(value);

    private void OnAimPositionChange(bool isInitial, AimPosition value) => onAimPositionChange?.Invoke(value);

    private void OnTargetEntityIdChange(bool isInitial, uint value) => onTargetEntityIdChange?.Invoke(value);

    /// <summary>
    /// Noting alone would not redraw the character, and the sets hold what it carries in its hands,
    /// so the looks are marked as well.
    /// </summary>
    private void OnSelectableWeaponSetsOperation(SyncListOperation operation, int index)
    {
        Note(ref _selectableWeaponSetsRecachingState, operation, index);
        MarkToUpdateAppearances();
    }

    /// <summary>
    /// Passes the state by reference, so that Note can change the field itself. The public event is
    /// not raised here; the same holds for the other list handlers that only note.
    /// </summary>
    private void OnAttributesOperation(SyncListOperation operation, int index) =>
        Note(ref _attributesRecachingState, operation, index);

    private void OnSkillsOperation(SyncListOperation operation, int index) =>
        Note(ref _skillsRecachingState, operation, index);

    /// <summary>
    /// Worn things are visible, so the looks are marked too; the handlers for carried and stored
    /// items leave that out.
    /// </summary>
    private void OnEquipItemsOperation(SyncListOperation operation, int index)
    {
        Note(ref _equipItemsRecachingState, operation, index);
        MarkToUpdateAppearances();
    }

    private void OnNonEquipItemsOperation(SyncListOperation operation, int index) =>
        Note(ref _nonEquipItemsRecachingState, operation, index);

    private void OnStorageItemsOperation(SyncListOperation operation, int index) =>
        Note(ref _storageItemsRecachingState, operation, index);

    private void OnSummonsOperation(SyncListOperation operation, int index) =>
        Note(ref _summonsRecachingState, operation, index);

    // A cool-down that begins or ends changes how its skill is shown.
    private void OnSkillUsagesOperation(SyncListOperation operation, int index)
    {
        // Raised before the filter, so listeners hear of every operation, also of those that leave
        // the skills untouched.
        onSkillUsagesOperation?.Invoke(operation, index);
        // The entry at index is read next, so only operations that leave the affected entry there
        // go on. Set is among those that stop here.
        if (operation is not (SyncListOperation.Add or SyncListOperation.Insert or SyncListOperation.Dirty or SyncListOperation.AddInitial))
            return;
        // Translates a place in skillUsages into a place in skills. If usage 0 belongs to the
        // skill at place 3, index 3 is noted.
        var skillIndex = this.IndexOfSkill(skillUsages[index].dataId);
        // A usage whose skill is not in the list gives a negative index, which would point at no
        // entry.
        if (skillIndex >= 0)
            Note(ref _skillsRecachingState, operation, skillIndex);
    }

    /// <summary>
    /// Set leaves before anything is marked, so a buff that merely counts down costs neither new
    /// effects nor a recalculation.
    /// </summary>
    private void OnBuffsOperation(SyncListOperation operation, int index)
    {
        if (operation == SyncListOperation.Set)
            return; // only its remaining time
        _areBuffEffectsDue = true;
        // A new buff that forbids moving stops a walk already under way. The count is checked
        // before the last entry is read, because reading it from an empty list would throw.
        if (operation is SyncListOperation.Add or SyncListOperation.Insert or SyncListOperation.AddInitial
            && buffs.Count > 0
            && buffs[^1].GetBuff().GetBuff().disallowMove)
            StopMove();
        // Comes after StopMove, and is reached by every operation but Set, so removed buffs are
        // noted as well.
        Note(ref _buffsRecachingState, operation, index);
    }
}
