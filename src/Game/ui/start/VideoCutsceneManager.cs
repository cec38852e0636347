using Engine.Devices;
using Engine.Films;
using Engine.Pictures;
using Engine.Sounds;
using Engine.Storage;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Offers the intro once on a device, before somebody enters the game, and whenever the player wants to see it again.</summary>
public partial class VideoCutsceneManager : Component
{
    private const string cutsceneKey = "story teller";
    private const string videoKey = "Video/Storyteller.mp4";
    private const int MillisecondsUntilSkip = 20_000;

    public VideoPlayer videoPlayer = null!;
    public Button? buttonPlayAgain;
    public Button? buttonSkip;
    public GameObject? bg;

    /// <summary>Behind the film. Whoever is only asked about it still sees where he is.</summary>
    public GameObject? dark;

    /// <summary>Silent while the film plays.</summary>
    public SoundSource? audioSource;

    public RawImage vidoScreen = null!;
    public GameObject? downloadBar;
    public Image? progressBar;

    /// <summary>Called once, when the offer is over: declined, seen, skipped, or impossible after all.</summary>
    [RunTime] public Action? callbackOnPlayFinish;

    protected string[] loadGroup = ["Video"];

    private int playing;

    /// <summary>From the question to the end of the film.</summary>
    public bool IsOpen => bg is { ActiveSelf: true };

    /// <summary>There is a film, and something that decodes it.</summary>
    private static bool CanPlay
    {
        get
        {
            if (!Assets.Has(videoKey))
                return false;
            if (VideoClip.CanPlay)
                return true;
            if (Log.IsNew(videoKey))
                Log.Warning("there is no ffmpeg on this machine, so the intro isn't offered");
            return false;
        }
    }

    public void Initialized()
    {
        buttonPlayAgain?.onClick.Set(StartPlayVideo);
        buttonSkip?.onClick.Set(Skip);
        ShowPlayAgain();
    }

    /// <summary>False if there is nothing to wait for.</summary>
    public bool PlayVideo()
    {
        if (Preferences.Has(cutsceneKey) || !CanPlay)
            return false;
        StartPlayVideo();
        return true;
    }

    public void SetCallbackOnPlayFinish(Action? callback) => callbackOnPlayFinish = callback;

    public void StartPlayVideo()
    {
        bg?.SetActive(true);
        UISceneGlobal.Singleton?.ShowMessageDialog(
            LocalizeManager.Instance.GetText("TEXT_TITLE_PLAY_VIDEO"),
            LocalizeManager.Instance.GetText("TEXT_DESCRIPTION_PLAY_VIDEO"),
            showButtonOkay: false,
            showButtonYes: true,
            showButtonCancel: true,
            onClickYes: () => LoadAndPlayVideo().Forget(End),
            onClickCancel: () =>
            {
                LogEvent("ignore_video_cutscene");
                Finish();
            },
            onGone: Withdraw,
            yes: "TEXT_WATCH",
            cancel: "TEXT_SKIP");
    }

    public Task LoadAndPlayVideo()
    {
        bg?.SetActive(true);
        dark?.SetActive(true);
        // Of one group the total says how much of it is there.
        return AddressableDownloader.DownloadAddressables(null, (_, share) => OnProgressUpdate(share, 1), loadGroup, true, () => OnPlay().Forget(End));
    }

    public void OnProgressUpdate(float current, float total)
    {
        downloadBar?.SetActive(true);
        progressBar?.Fill = current / total;
    }

    public async Task OnPlay()
    {
        var mine = ++playing;
        LogEvent("play_video_cutscene");
        downloadBar?.SetActive(false);
        vidoScreen.GameObject.SetActive(true);
        audioSource?.IsMuted = true;
        var clip = await AddressableHelper.LoadAssetAsync<VideoClip>(videoKey);
        var isSound = clip is not null && await clip.Prepare();
        if (!this.Exists() || mine != playing)
            return;
        if (!isSound)
        {
            OnVideoEnd(videoPlayer);
            return;
        }
        vidoScreen.Texture = new Texture(clip!.Width, clip.Height);
        FitScreen();
        Subscription();
        videoPlayer.Play(clip, vidoScreen.Texture);
        await Wait.Milliseconds(MillisecondsUntilSkip);
        if (this.Exists() && mine == playing)
            buttonSkip?.GameObject.SetActive(true);
    }

    public void OnVideoEnd(VideoPlayer player)
    {
        playing++;
        player.Stop();
        buttonSkip?.GameObject.SetActive(false);
        audioSource?.IsMuted = false;
        UnSubscription();
        vidoScreen.GameObject.SetActive(false);
        vidoScreen.Texture = null;
        Finish();
    }

    public void Subscription()
    {
        UnSubscription();
        videoPlayer.Ended += OnVideoEnd;
    }

    public void UnSubscription() => videoPlayer.Ended -= OnVideoEnd;

    /// <summary>Tells the studio, if it has a service for that.</summary>
    public void LogEvent(string name) => Scenes.FindFirst<AnalyticsStartup>()?.app?.LogEvent(name);

    protected override void OnFrame()
    {
        if (vidoScreen.Texture is null)
            return;
        FitScreen();
        if (UIStackManager.IsGivenUp || Keyboard.WentDown(Key.Space) || Keyboard.WentDown(Key.Enter))
            Skip();
    }

    private void Skip()
    {
        LogEvent("skip_video_cutscene");
        OnVideoEnd(videoPlayer);
    }

    // A film that can't be shown keeps nobody from his game.
    private void End() => OnVideoEnd(videoPlayer);

    // It comes again next time. Whoever it was to lead into a game may not be able to go there any more.
    private void Withdraw()
    {
        callbackOnPlayFinish = null;
        Hide();
    }

    // Whoever watches it again later doesn't start a game with it.
    private void Finish()
    {
        Hide();
        Preferences.SetString(cutsceneKey, "");
        ShowPlayAgain();
        var callback = callbackOnPlayFinish;
        callbackOnPlayFinish = null;
        callback?.Invoke();
    }

    private void Hide()
    {
        dark?.SetActive(false);
        bg?.SetActive(false);
    }

    private void ShowPlayAgain() => buttonPlayAgain?.GameObject.SetActive(Preferences.Has(cutsceneKey) && CanPlay);

    // As large as the window allows.
    private void FitScreen()
    {
        var film = new Vector2(vidoScreen.Texture!.Width, vidoScreen.Texture.Height);
        var room = ((RectTransform)vidoScreen.Transform.Parent!).Size;
        vidoScreen.Rect.Size = film * Math.Min(room.X / film.X, room.Y / film.Y);
    }
}
