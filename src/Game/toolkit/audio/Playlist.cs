using Torvane;

namespace QEL;

/// <summary>Music, one piece after the other.</summary>
public partial class Playlist
{
    public List<AudioData> queue;

    /// <summary>As it was before any shuffling.</summary>
    public List<AudioData> originalQueue;

    public CALLBACK? onFinishOneItem;
    public CALLBACK? onFinishPlaylist;

    private readonly AudioManager? manager = AudioManager.Instance;
    private int watch;
    private int silentInARow;

    public Playlist(List<AudioData>? queue, CALLBACK? onFinishOneItem, CALLBACK? onFinishPlaylist)
    {
        this.queue = queue ?? [];
        originalQueue = [.. this.queue];
        this.onFinishOneItem = onFinishOneItem;
        this.onFinishPlaylist = onFinishPlaylist;
        PlaylistDuration = this.queue.Sum(item => (long)item.duration);
    }

    public PlayMode Mode { get; private set; }

    /// <summary>After the last comes the first.</summary>
    public bool IsLoop { get; private set; }

    public int CurrentIndex { get; private set; }

    public long PlaylistDuration { get; set; }

    public AudioData? PlayingAudio => queue.ElementAtOrDefault(CurrentIndex);

    public virtual void PlayAt(PlayMode mode, bool isLoop, int songIndex, int secondsIn)
    {
        Play(mode, isLoop, songIndex);
        manager?.BgmSkipTimeTo(secondsIn);
    }

    /// <param name="startIndex">In the shuffled order if there is one.</param>
    public virtual void Play(PlayMode mode, bool isLoop, int startIndex)
    {
        (IsLoop, Mode, silentInARow) = (isLoop, mode, 0);
        if (mode == PlayMode.Shuffle)
            Shuffle(false);
        PlayItem(startIndex);
    }

    public virtual void Stop()
    {
        if (manager.Exists())
            manager.StopBgm(0);
    }

    /// <summary>Each item is in the list once.</summary>
    public virtual void AddQueue(AudioData audioData)
    {
        if (queue.Contains(audioData))
            return;
        queue.Add(audioData);
        originalQueue.Add(audioData);
        PlaylistDuration += audioData.duration;
    }

    public virtual void Next()
    {
        var next = CurrentIndex + 1;
        if (next >= queue.Count)
        {
            onFinishPlaylist?.Invoke();
            if (!IsLoop)
                return;
            next = 0;
        }
        PlayItem(next);
    }

    public virtual void Previous() => PlayItem(CurrentIndex > 0 ? CurrentIndex - 1 : queue.Count - 1);

    /// <summary>Another order; what plays stays the current item.</summary>
    public virtual void Shuffle(bool instantEffect)
    {
        var current = PlayingAudio;
        for (var i = 0; i < queue.Count / 2; i++)
        {
            var j = SharedRandom.Range(i, queue.Count);
            (queue[i], queue[j]) = (queue[j], queue[i]);
            Log.Info($"swapping : {i} and {j}");
        }
        if (current is not null)
            CurrentIndex = queue.FindIndex(item => item.id == current.id);
        if (instantEffect)
            Next();
    }

    public virtual void Unshuffle()
    {
        var current = PlayingAudio;
        queue = [.. originalQueue];
        if (current is not null)
            CurrentIndex = Math.Max(0, queue.IndexOf(current));
    }

    public virtual void RemoveId(int id)
    {
        if (queue.Find(item => item.id == id) is not { } removed)
            return;
        PlaylistDuration -= removed.duration;
        queue.Remove(removed);
        originalQueue.Remove(removed);
    }

    /// <summary>Goes on to the next item when this one is over.</summary>
    public void CheckIsDone() => Watch(++watch).Forget();

    private void PlayItem(int index)
    {
        if (index < 0 || index >= queue.Count || !manager.Exists())
            return;
        CurrentIndex = index;
        manager.PlayBgmAddressable(queue[index].Key, 0, false);
        CheckIsDone();
    }

    // Only the last item that was asked for leads to the next.
    private async Task Watch(int own)
    {
        // With the music off nothing begins. Otherwise what isn't playing by the next frame can't be played.
        if (manager is { IsBgmOn: false, IsLoading: false, IsBgmPlaying: false })
            await Wait.Until(() => IsOver() || manager.IsLoading);
        await Wait.Frame;
        var hasSounded = false;
        await Wait.Until(() =>
        {
            if (IsOver())
                return true;
            hasSounded |= manager!.IsBgmPlaying;
            return !manager.IsLoading && !manager.IsBgmPlaying;
        });
        if (IsOver())
            return;
        silentInARow = hasSounded ? 0 : silentInARow + 1;
        onFinishOneItem?.Invoke();
        // Where nothing can be played, a round would follow the other in each frame.
        IsLoop &= silentInARow < queue.Count;
        Next();

        bool IsOver() => own != watch || !manager.Exists();
    }
}
