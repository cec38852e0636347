using Engine.Pictures;
using Engine.Widgets;

namespace Toolkit;

/// <summary>Plays one film after the other on widgets or in the world. With two images one can fade into the next.</summary>
public partial class VideoManager : Component
{
    private const int startSources = 1;
    private const float SecondsToFade = 1;

    public static VideoManager? Instance;

    public VideoPlayer videoPlayerTemplate = null!;

    /// <summary>What is seen now.</summary>
    public RawImage? presentImage;

    public RawImage? nextImage;

    protected Queue<VideoPlayer> freePlayer = [];
    protected VideoPlayer? playingPlayer;

    /// <summary>They have their film and take over when the present one ends.</summary>
    protected Queue<VideoPlayer> waitingPlayer = [];

    public bool IsPlaying => playingPlayer is { IsPlaying: true };

    /// <summary>How many players it has made.</summary>
    public int SourceCount => Transform.ChildCount;

    public void PlayVideo(VideoClip clip, RawImage rawImage, bool isLoop) => Play(clip, ShowOn(rawImage, clip.Width, clip.Height), isLoop);

    /// <summary>From a file or an address. It begins when it's there.</summary>
    public void PlayVideo(string url, int width, int height, RawImage rawImage, bool isLoop) =>
        PlayLater(url, () => ShowOn(rawImage, width, height), isLoop).Forget();

    public void PlayVideo(VideoClip clip, SpriteView renderer, bool isLoop) => Play(clip, renderer.Texture = new Texture(clip.Width, clip.Height), isLoop);

    public void PlayVideo(string url, int width, int height, SpriteView renderer, bool isLoop) =>
        PlayLater(url, () => renderer.Texture = new Texture(width, height), isLoop).Forget();

    public void Stop()
    {
        if (!IsPlaying)
            return;
        Retire(playingPlayer!);
        playingPlayer = null;
    }

    public void AddVideoSource() => freePlayer.Enqueue(NewSource());

    public VideoPlayer NewSource() => videoPlayerTemplate.Copy(GameObject, active: true);

    public static void ClearRenderTexture(Texture renderTexture)
    {
        Array.Clear(renderTexture.Pixels);
        renderTexture.MarkChanged();
    }

    protected override void OnCreated()
    {
        Instance = this;
        freePlayer = [];
        waitingPlayer = [];
    }

    protected override void OnStarted()
    {
        for (var i = 0; i < startSources; i++)
            AddVideoSource();
    }

    protected override void OnFrame()
    {
        if (waitingPlayer.Count > 0 && playingPlayer is { Clip: { } clip } && clip.Length - playingPlayer.Seconds <= SecondsToFade)
            TakeOver(waitingPlayer.Dequeue());
    }

    private static Texture ShowOn(RawImage image, int width, int height) => image.Texture = new Texture(width, height);

    private async Task PlayLater(string url, Func<Texture> prepare, bool isLoop)
    {
        if (await VideoClip.Load(url) is { } clip && this.Exists())
            Play(clip, prepare(), isLoop);
    }

    private void Play(VideoClip clip, Texture texture, bool isLoop)
    {
        if (IsPlaying || playingPlayer is null)
        {
            if (freePlayer.Count == 0)
                AddVideoSource();
            var player = freePlayer.Dequeue();
            Begin(player);
            if (IsPlaying)
                TakeOver(player);
            else
                playingPlayer = player;
        }
        else
            Begin(playingPlayer);

        void Begin(VideoPlayer player)
        {
            player.IsLooping = isLoop;
            player.Play(clip, texture);
        }
    }

    private void Retire(VideoPlayer player)
    {
        player.Stop();
        freePlayer.Enqueue(player);
    }
}
