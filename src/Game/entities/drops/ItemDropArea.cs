/*
 * Init turns the drop points into a shuffled queue of free positions and starts one DropItem for
 * each copy that may lie there. DropItem waits, takes a position and puts the thing on it; picking
 * it up gives the position back and starts the next DropItem. So a position is either in the queue
 * or in use, and two things never share one queue entry.
 */
using Torvane;

namespace Brevant;

/// <summary>Keeps things lying on fixed places of a map. What is taken lies on a free place again some seconds later.</summary>
public partial class ItemDropArea
{
    /// <summary>Copies of one thing.</summary>
    public partial class ItemDropData
    {
        public BaseItem? ItemData;

        /// <summary>So many lie there from the beginning.</summary>
        public int StartDropCount;
        public int MaxDropCount;

        /// <summary>Seconds.</summary>
        public int DelaySpawn;

        /// <summary>Up to a tenth sooner or later.</summary>
        public bool IsRandomSpawn;
    }

    public List<Transform> itemDropPoints = [];
    public ItemDropData[] itemDrops = [];

    /// <summary>
    /// Free positions. What is picked up puts its own at the end, so places are reused in turn.
    /// </summary>
    private readonly Queue<Vector3> dropPositionQueue = [];

    public void Init()
    {
        if (itemDrops.Length == 0)
            return;
        // A copy is shuffled, so that the configured list keeps its order.
        var points = itemDropPoints.ToList();
        points.Shuffle();
        foreach (var point in points)
        {
            if (point is null || !point.GameObject.Exists())
            {
                Log.Error($"item {itemDrops[0].ItemData?.Id} drop transform is null.");
                continue;
            }
            // The position is copied first, because the point is only a marker and is destroyed
            // next.
            dropPositionQueue.Enqueue(point.Position);
            point.GameObject.Destroy();
        }
        foreach (var entry in itemDrops)
        {
            if (!entry.ItemData.Exists())
                continue;
            for (var i = 0; i < entry.MaxDropCount; i++)
            {
                // With a StartDropCount of 3 and a DelaySpawn of 10, the copies get -20, -10, 0,
                // 10 and 20: three at once, then one every 10 seconds.
                var delay = entry.DelaySpawn * (i - entry.StartDropCount + 1);
                DropItem(entry, entry.IsRandomSpawn ? GetDelay(entry) + Math.Max(0, delay) : delay).Forget();
            }
        }
    }

    public async Task DropItem(ItemDropData entry, int delay)
    {
        if (BaseGameNetworkManager.Singleton is not { } manager)
            return;
        var token = manager.SceneToken;
        // A delay below 1 skips the wait, so the first things are dropped while Init still runs.
        if (delay >= 1)
            await Wait.Milliseconds(delay * 1000, token);
        var item = entry.ItemData!;
        if (dropPositionQueue.Count == 0)
        {
            Log.Error($"drop {item.Id} has no position queue");
            // More copies than places: this one waits, frame by frame, until a pickup frees a
            // position.
            while (dropPositionQueue.Count == 0)
                await Wait.Frames(1, token);
        }
        // Checked after the waits, since the manager may have gone or stopped being the server
        // meanwhile.
        if (!manager.Exists() || !manager.IsServer)
            return;
        var position = dropPositionQueue.Dequeue();
        var drop = ItemDropEntity.Drop(
            GameInstance.Singleton.itemDropEntityPrefab, position, RewardGivenType.None, CharacterItem.Create(item), float.MaxValue);
        drop?.onPickedUp.Add(
            () =>
            {
                // The handlers go first, so that a reused entity doesn't free this position a
                // second time.
                drop.onPickedUp.RemoveAll();
                dropPositionQueue.Enqueue(position);
                DropItem(entry, GetDelay(entry)).Forget();
            });
    }

    /// <summary>
    /// A DelaySpawn of 5 with IsRandomSpawn gives 4.5 to 5.5, cut to 4 or 5 whole seconds.
    /// </summary>
    private static int GetDelay(ItemDropData entry) =>
        entry.IsRandomSpawn ? (int)(entry.DelaySpawn * (1 + SharedRandom.Range(-0.1f, 0.1f))) : entry.DelaySpawn;
}
