/*
 * Plays one piece of music and one ambience, each on its own source. Music by index starts at
 * once; music by key or path is loaded first, and PlayWhenHere hands the result to PlayBgm unless
 * another request has come meanwhile. Prepare goes before these and silences the old piece. Play
 * and Stop do the work for both sources and leave the volume to the fades.
 */
using Engine.Sounds;
using Engine.Web;
using Torvane;

namespace QEL;

public partial class AudioManager
{
    private SoundSource? bgmSource;
    private SoundSource? ambienceSource;
    /// <summary>
    /// An index into bgmClips, or -1 for music that was loaded; switching music on restarts only
    /// the former.
    /// </summary>
    private int currentBGMIndex;
    private int requests;

    /// <summary>Music was asked for and hasn't begun yet.</summary>
    public bool IsLoading { get; set; }

    public bool IsBgmPlaying => bgmSource.Exists() && bgmSource.IsPlaying;

    public void PlayBgm(int bgmIndex, float fadeTime, bool isLoop)
    {
        if (!Prepare(bgmIndex))
            return;
        if (bgmIndex >= 0 && bgmIndex < bgmClips.Length)
            PlayBgm(bgmClips[bgmIndex], fadeTime, isLoop);
        else
            IsLoading = false;
    }

    public void PlayBgm(Sound? bgmClip, float fadeTime, bool isLoop)
    {
        // Makes loads that are still under way outdated, so none of them replaces this clip later.
        requests++;
        IsLoading = false;
        if (bgmSource.Exists())
            Play(bgmSource, bgmClip, fadeTime, isLoop);
    }

    public void PlayBgmAddressable(string key, float fadeTime, bool isLoop)
    {
        if (Prepare(-1))
            PlayWhenHere(AddressableHelper.LoadAssetAsync<Sound>(key), fadeTime, isLoop).Forget();
    }

    /// <param name="path">A WAV file's path or web address.</param>
    public void PlayBgmFilePath(string path, float fadeTime, bool isLoop)
    {
        if (Prepare(-1))
            PlayWhenHere(Fetch(path), fadeTime, isLoop).Forget();
    }

    public void BgmSkipTimeTo(int secondsIn)
    {
        if (bgmSource.Exists())
            bgmSource.Position = secondsIn;
    }

    public void StopBgm(float fadeTime) => Stop(bgmSource, fadeTime);

    public void PlayAmbience(int ambienceIndex, float fadeTime)
    {
        if (IsUsingAmbienceSound && IsBgmOn && ambienceSource.Exists() && ambienceIndex >= 0 && ambienceIndex < ambienceClips.Length)
            Play(ambienceSource, ambienceClips[ambienceIndex], fadeTime, isLoop: true);
    }

    public void StopAmbience(float fadeTime)
    {
        if (IsUsingAmbienceSound)
            Stop(ambienceSource, fadeTime);
    }

    /// <summary>
    /// False if music is off or its source is missing, and then nothing changes but IsLoading.
    /// </summary>
    private bool Prepare(int index)
    {
        IsLoading = bgmSource.Exists() && IsBgmOn;
        if (!IsLoading)
            return false;
        currentBGMIndex = index;
        EndFade(bgmSource!);
        bgmSource!.Stop();
        return true;
    }

    // Whoever was asked for later comes first.
    private async Task PlayWhenHere(Task<Sound?> loading, float fadeTime, bool isLoop)
    {
        // If load 4 is still waiting when load 5 begins, 4 no longer equals requests and its clip
        // is dropped.
        var request = ++requests;
        Sound? clip = null;
        try
        {
            clip = await loading;
        }
        finally
        {
            // Also reached when loading throws: PlayBgm then gets null, which ends IsLoading, and
            // the exception goes on. The component may have been destroyed during the wait.
            if (request == requests && this.Exists())
                PlayBgm(clip, fadeTime, isLoop);
        }
    }

    private static async Task<Sound?> Fetch(string path)
    {
        // A relative path is made a full one, as a file address needs it.
        var address = Uri.TryCreate(path, UriKind.Absolute, out var absolute) ? absolute : new Uri(Path.GetFullPath(path));
        var request = await new WebRequest("GET", address.AbsoluteUri).Send();
        var clip = request.IsError ? null : Sound.FromWave(request.Bytes);
        if (clip is null)
            Log.Error(request.IsError ? request.Error : $"{path} is no WAV file");
        return clip;
    }

    private void Play(SoundSource source, Sound? clip, float fadeTime, bool isLoop)
    {
        EndFade(source);
        (source.Clip, source.Loops) = (clip, isLoop);
        source.Play();
        if (fadeTime >= minFadeTime)
            Fade(source, FadeIn(source, fadeTime));
    }

    private void Stop(SoundSource? source, float fadeTime)
    {
        if (!source.Exists() || !source.IsPlaying)
            return;
        if (fadeTime >= minFadeTime)
            Fade(source, FadeOut(source, fadeTime));
        else
        {
            // Stopped before EndFade, which sets the full volume again.
            source.Stop();
            EndFade(source);
        }
    }
}
