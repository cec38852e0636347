/*
 * Switches a group of objects between 2 seconds shown and 0.75 seconds hidden. Play begins with a
 * shown phase, Update has to run for the phases to change, and Stop leaves the objects hidden.
 */
namespace Toolkit;

/// <summary>Shows and hides objects in turn.</summary>
public class BlinkAnimation
{
    private const float disappearDuration = 0.75f;
    private const float appearDuration = 2;

    private readonly List<GameObject> gameObjects = [];
    private float timer;
    private bool isActive = true;

    public bool IsPlaying { get; private set; }

    public void AddObject(GameObject gameObject) => gameObjects.Add(gameObject);

    public void Play()
    {
        Show(true);
        IsPlaying = true;
    }

    public void Stop()
    {
        gameObjects.SetActive(false);
        IsPlaying = false;
    }

    /// <summary>Once a frame.</summary>
    public void Update()
    {
        if (!IsPlaying)
            return;
        timer += Time.Delta;
        // The phase that is running picks the limit; Show then restarts the timer from 0.
        if (timer >= (isActive ? appearDuration : disappearDuration))
            Show(!isActive);
    }

    private void Show(bool active)
    {
        gameObjects.SetActive(active);
        (isActive, timer) = (active, 0);
    }
}
