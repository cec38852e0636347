using Engine.Net;

namespace Torvane;

/// <summary>
/// A change marks what it touches; the next frame totals the character once and tells each list's listeners once.
/// </summary>
public abstract partial class BaseCharacterEntity
{
    /// <summary>The latest change of a list that the totals don't know yet.</summary>
    protected readonly record struct SyncListRecachingState(bool IsRecaching, SyncListOperation Operation, int Index)
    {
        public static readonly SyncListRecachingState Empty;

        public SyncListRecachingState(SyncListOperation operation, int index)
            : this(true, operation, index) { }
    }

    protected bool _isRecaching;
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
        _isRecaching = true;
        MakeCaches();
    }

    protected virtual void MakeCaches()
    {
        CacheOnce();
        if (!IsRecaching)
            return;
        _isRecaching = false;
        this.MarkToMakeCaches();
        CachedData = this.GetCaches();
        if (Tell(ref _selectableWeaponSetsRecachingState, onSelectableWeaponSetsOperation))
            CacheWeaponTier();
        Tell(ref _attributesRecachingState, onAttributesOperation);
        if (Tell(ref _skillsRecachingState, onSkillsOperation))
            CacheSkill();
        if (Tell(ref _buffsRecachingState, onBuffsOperation))
            CacheBuff();
        if (Tell(ref _equipItemsRecachingState, onEquipItemsOperation))
            CacheEquipmentTier();
        Tell(ref _nonEquipItemsRecachingState, onNonEquipItemsOperation);
        Tell(ref _storageItemsRecachingState, onStorageItemsOperation);
        Tell(ref _summonsRecachingState, onSummonsOperation);
        onRecached?.Invoke();
        IsMaxLevel = Level > GameInstance.Singleton.ExpTree.Length;
    }

    private static bool Tell(ref SyncListRecachingState state, Action<SyncListOperation, int>? listeners)
    {
        if (!state.IsRecaching)
            return false;
        var change = state;
        state = SyncListRecachingState.Empty;
        listeners?.Invoke(change.Operation, change.Index);
        return true;
    }
}
