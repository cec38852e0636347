/*
 * Turns stored things into others while the fire is on, fuel included. Burn runs a timer for each
 * kind of item, and Prepare queues a conversion whenever one runs out. About once per ConvertDelay
 * the queue goes to the storage through Convert, which drops whatever the storage hands back. The
 * fire goes out when it is dead or CanTurnOn no longer finds enough fuel.
 */
namespace Torvane;

/// <summary>Fuel and what is made over the fire. On the server.</summary>
public partial class CampFireEntity
{
    private const float ConvertDelay = 1;

    /// <summary>
    /// Time left by item data id; a kind without an entry starts with its full interval.
    /// </summary>
    private readonly Dictionary<int, float> _convertRemainsDuration = [];
    private readonly Dictionary<int, int> _fuelAmounts = [];
    private readonly HashSet<int> _handledItems = [];
    /// <summary>
    /// Both tables are made from convertItems at first use and kept, so later changes to that list
    /// go unnoticed.
    /// </summary>
    private Dictionary<int, ConvertItem>? _cacheFuelItems;
    private Dictionary<int, ConvertItem>? _cacheConvertItems;
    private List<StorageConvertItemsEntry> _preparedConvertItems = [];
    private float _convertCountDown = ConvertDelay;

    private Dictionary<int, ConvertItem> CacheFuelItems => _cacheFuelItems ??= MakeItems(static entry => entry.isFuel);

    private Dictionary<int, ConvertItem> CacheConvertItems => _cacheConvertItems ??= MakeItems(static _ => true);

    /// <summary>It burns, or becomes something else.</summary>
    public bool IsGoodFor(int dataId) => CacheConvertItems.ContainsKey(dataId);

    /// <summary>Several stacks of one fuel count together. A fire that knows no fuel needs none.</summary>
    public bool CanTurnOn() => CanBurn(StoredItems());

    /// <summary>With these things in it.</summary>
    public bool CanBurn(IEnumerable<CharacterItem> items)
    {
        if (CacheFuelItems.Count == 0)
            return true;
        // The dictionary is reused between calls, so old sums must go first.
        _fuelAmounts.Clear();
        foreach (var item in items)
        {
            if (item.IsEmptySlot() || !CacheFuelItems.TryGetValue(item.dataId, out var fuel))
                continue;
            // If a fuel needs 5, stacks of 3 and 2 add up to 5 and suffice. Different fuels are
            // summed apart and don't help each other.
            var amount = _fuelAmounts.GetValueOrDefault(item.dataId) + item.amount;
            if (amount >= fuel.item.amount)
                return true;
            _fuelAmounts[item.dataId] = amount;
        }
        return false;
    }

    private void Burn(float delta)
    {
        if (!IsTurnOn)
        {
            // Forgetting the timers makes each kind start over with a full interval when the fire
            // is lit again.
            _convertRemainsDuration.Clear();
            return;
        }
        if (this.IsDead() || !CanTurnOn())
        {
            TurnOff();
            return;
        }
        turnOnElapsed.Value += delta;
        _handledItems.Clear();
        foreach (var item in StoredItems())
        {
            // Only the first stack of a kind counts in a pass; otherwise two stacks would run
            // their shared timer down twice as fast.
            if (item.IsEmptySlot() || !CacheConvertItems.TryGetValue(item.dataId, out var entry) || !_handledItems.Add(item.dataId))
                continue;
            // With an interval of 10 and a delta of 0.5, the twentieth pass reaches 0, queues one
            // conversion and starts again at 10. Time beyond 0 isn't carried over.
            var remains = _convertRemainsDuration.GetValueOrDefault(item.dataId, entry.convertInterval) - delta;
            if (remains <= 0)
            {
                remains = entry.convertInterval;
                Prepare(entry);
            }
            _convertRemainsDuration[item.dataId] = remains;
        }
        _convertCountDown -= delta;
        if (_convertCountDown > 0)
            return;
        _convertCountDown = ConvertDelay;
        // Not awaited, so burning goes on while the storage works.
        if (_preparedConvertItems.Count > 0)
            Convert().Forget();
    }

    private void Prepare(ConvertItem entry)
    {
        // A missing item or an amount below 1 reads as (0, 0). Fuel that leaves nothing is still
        // queued with its own amount; an entry with neither side is not.
        var (dataId, amount) = Read(entry.item);
        var (convertedDataId, convertedAmount) = Read(entry.convertedItem);
        if (amount + convertedAmount > 0)
            _preparedConvertItems.Add(new StorageConvertItemsEntry
            {
                dataId = dataId,
                amount = amount,
                convertedDataId = convertedDataId,
                convertedAmount = convertedAmount,
            });

        static (int DataId, int Amount) Read(ItemAmount part) => part.item.Exists() && part.amount > 0 ? (part.item.DataId, part.amount) : (0, 0);
    }

    private async Task Convert()
    {
        // More may be prepared while the storage works.
        var prepared = _preparedConvertItems;
        // A new list rather than Clear, which would empty the batch just handed over. It must be
        // in place before the await.
        _preparedConvertItems = [];
        var left = await GameInstance.ServerStorageHandlers!.ConvertStorageItems(StorageId, prepared);
        // The fire may have been destroyed during the wait.
        if (!this.Exists())
            return;
        foreach (var item in left)
            ItemDropEntity.Drop(this, RewardGivenType.BuildingDrop, item, []);
    }

    /// <summary>
    /// Without a storage handler the list is empty, so a fire that needs fuel can't burn.
    /// </summary>
    private List<CharacterItem> StoredItems() => GameInstance.ServerStorageHandlers?.GetStorageEntityItems(this) ?? [];

    private Dictionary<int, ConvertItem> MakeItems(Func<ConvertItem, bool> isWanted)
    {
        var items = new Dictionary<int, ConvertItem>();
        foreach (var entry in convertItems)
        {
            // If two entries name the same item, the later one replaces the earlier.
            if (entry.item.item.Exists() && isWanted(entry))
                items[entry.item.item.DataId] = entry;
        }
        return items;
    }
}
