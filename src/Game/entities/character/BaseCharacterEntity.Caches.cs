/*
 * Keeps the character's totals and tells listeners about changed lists, both at most once per
 * pass. A change only sets a flag or fills a pending state; MakeCaches, which runs when the entity
 * awakes, starts and updates, does the work later. It first replaces CachedData, then goes through
 * the lists in a fixed order, so that listeners and the tiers computed after them already find the
 * new totals. Tell empties each pending state as it announces it, which is how IsRecaching becomes
 * false again.
 */
using Engine.Net;

namespace Torvane;

/// <summary>
/// A change marks the totals at once, and whoever asks for them next gets new ones. Listeners hear of each list once, in the
/// next frame.
/// </summary>
public abstract partial class BaseCharacterEntity
{
    /// <summary>The latest change of a list that its listeners don't know yet.</summary>
    protected readonly record struct SyncListRecachingState(bool IsRecaching, SyncListOperation Operation, int Index)
    {
        public static readonly SyncListRecachingState Empty;

        /// <summary>
        /// Sets IsRecaching to true, so a state built from a change counts as pending until Tell
        /// replaces it with Empty.
        /// </summary>
        public SyncListRecachingState(SyncListOperation operation, int index)
            : this(true, operation, index) { }
    }

    protected bool _isRecaching;
    /// <summary>
    /// Has the next pass compute the weapon tier although no list changed. IsRecaching doesn't look
    /// at it, so the totals must be marked as well or no pass begins.
    /// </summary>
    private bool _isWeaponSetSwitched;
    protected SyncListRecachingState _selectableWeaponSetsRecachingState;
    protected SyncListRecachingState _attributesRecachingState;
    protected SyncListRecachingState _skillsRecachingState;
    protected SyncListRecachingState _buffsRecachingState;
    protected SyncListRecachingState _equipItemsRecachingState;
    protected SyncListRecachingState _nonEquipItemsRecachingState;
    protected SyncListRecachingState _storageItemsRecachingState;
    protected SyncListRecachingState _summonsRecachingState;

    public CharacterDataCache CachedData { get; set; } = null!;

    public bool IsRecaching =>
        _isRecaching
        || _selectableWeaponSetsRecachingState.IsRecaching
        || _attributesRecachingState.IsRecaching
        || _skillsRecachingState.IsRecaching
        || _buffsRecachingState.IsRecaching
        || _equipItemsRecachingState.IsRecaching
        || _nonEquipItemsRecachingState.IsRecaching
        || _storageItemsRecachingState.IsRecaching
        || _summonsRecachingState.IsRecaching;

    /// <summary>Totals the character anew, whether or not something has changed.</summary>
    public void ForceMakeCaches()
    {
        // Without the mark MakeCaches would return early when nothing is pending.
        MarkTotals();
        MakeCaches();
    }

    /// <summary>For every change that can change a total.</summary>
    protected void MarkTotals()
    {
        _isRecaching = true;
        this.MarkToMakeCaches();
    }

    private void Note(ref SyncListRecachingState state, SyncListOperation operation, int index)
    {
        // A second change before the next pass replaces the first: after an add at 3 and a removal
        // at 1, listeners hear only of the removal at 1. They can't rebuild the list from these
        // calls alone.
        state = new SyncListRecachingState(operation, index);
        this.MarkToMakeCaches();
    }

    /// <summary>Tiers of those without any follow their totals.</summary>
    protected virtual bool HasEquipment => true;

    protected virtual void MakeCaches()
    {
        CacheOnce();
        if (!IsRecaching)
            return;
        // Cleared before the work, so that a listener who marks the totals again gets another pass
        // in the next frame.
        _isRecaching = false;
        CachedData = this.GetCaches();
        if (Tell(ref _selectableWeaponSetsRecachingState, onSelectableWeaponSetsOperation) | _isWeaponSetSwitched | !HasEquipment)
            CacheWeaponTier();
        _isWeaponSetSwitched = false;
        Tell(ref _attributesRecachingState, onAttributesOperation);
        if (Tell(ref _skillsRecachingState, onSkillsOperation))
            CacheSkill();
        if (Tell(ref _buffsRecachingState, onBuffsOperation))
            CacheBuff();
        if (Tell(ref _equipItemsRecachingState, onEquipItemsOperation) | !HasEquipment)
            CacheEquipmentTier();
        CachedData.GainsInDamage.Clear(); // tiers count, too
        Tell(ref _nonEquipItemsRecachingState, onNonEquipItemsOperation);
        Tell(ref _storageItemsRecachingState, onStorageItemsOperation);
        Tell(ref _summonsRecachingState, onSummonsOperation);
        onRecached?.Invoke();
        // With 50 entries in the tree, level 50 can still gain experience and level 51 is the
        // highest.
        IsMaxLevel = Level > GameInstance.Singleton.ExpTree.Length;
    }

    private static bool Tell(ref SyncListRecachingState state, Action<SyncListOperation, int>? listeners)
    {
        if (!state.IsRecaching)
            return false;
        var change = state;
        // Emptied before the listeners run: if one of them changes the same list, that change
        // stays pending and isn't wiped out.
        state = SyncListRecachingState.Empty;
        listeners?.Invoke(change.Operation, change.Index);
        return true;
    }
}
