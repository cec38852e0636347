using Engine.Films;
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

    /// <summary>On a widget, a sprite, or anything else in the world.</summary>
    public void PlayVideo(VideoClip clip, ISurface surface, bool isLoop) => PlayVideo(clip, clip.Width, clip.Height, surface, isLoop);

    /// <summary>From a file or an address.</summary>
    public void PlayVideo(string url, int width, int height, ISurface surface, bool isLoop) =>
        PlayVideo(new VideoClip(url), width, height, surface, isLoop);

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
        if (waitingPlayer.Count > 0 && playingPlayer is { Clip: { IsKnown: true } clip } && clip.Length - playingPlayer.Seconds <= SecondsToFade)
            TakeOver(waitingPlayer.Dequeue());
    }

    private void PlayVideo(VideoClip clip, int width, int height, ISurface surface, bool isLoop)
    {
        var texture = surface.Texture = new Texture(width, height);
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
