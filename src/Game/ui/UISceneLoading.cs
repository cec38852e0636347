/*
 * Covers the change from one scene to another. LoadScene starts a routine that shows rootObject,
 * opens the scene in place of the others, copies its progress to text, image and slider each
 * frame, and hides rootObject again at the end. The component is kept across scenes because its
 * routine has to go on after the old scene is gone.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>Shows how far a scene is while it takes the place of all others.</summary>
public partial class UISceneLoading : Component
{
    public GameObject? rootObject;
    public TextWrapper? uiTextProgress;
    public Image? imageGage;
    public Slider? sliderGage;

    /// <summary>Seconds that the full bar stays.</summary>
    public float finishedDelay = 0.25f;

    public static UISceneLoading? Singleton { get => field.Exists() ? field : null; private set; }

    protected override void OnCreated()
    {
        // The first one stays; a later copy removes itself before it can touch Singleton.
        if (Singleton.Exists())
        {
            GameObject.Destroy();
            return;
        }
        GameObject.KeepAcrossScenes();
        Singleton = this;
        rootObject?.SetActive(false);
    }

    public Routine LoadScene(string sceneName) => StartRoutine(LoadSceneRoutine(sceneName));

    protected virtual IEnumerator<Wait> LoadSceneRoutine(string sceneName)
    {
        // Already there: the routine ends without showing the screen or loading anything.
        if (Scenes.Active.Name == sceneName)
            yield break;
        rootObject?.SetActive(true);
        ShowProgress(0);
        // Gives the screen a frame to appear at zero before loading begins.
        yield return Wait.Frame;
        var loading = Scenes.OpenAsync(sceneName, SceneMode.Single);
        while (!loading.IsDone)
        {
            ShowProgress(loading.Progress);
            yield return Wait.Frame;
        }
        yield return Wait.Frame;
        ShowProgress(1);
        // Unscaled, so a slowed or halted game clock doesn't hold the screen up; 0.25 seconds
        // become 250 milliseconds.
        yield return Wait.UnscaledMilliseconds((int)(finishedDelay * 1000));
        rootObject?.SetActive(false);
    }

    private void ShowProgress(float progress)
    {
        // The share runs from 0 to 1, so 0.5 is written as 50 with two decimals.
        uiTextProgress?.text = TextFormat.Number(progress * 100, "N2") + "%";
        imageGage?.Fill = progress;
        sliderGage?.Value = progress;
    }
}
