namespace Toolkit;

/// <summary>Ends its object at once or after a while.</summary>
public class AutoDestroy : Component
{
    /// <summary>Seconds.</summary>
    public float lifeTime;

    public bool destroyOnAwake;

    private float timer;

    protected override void OnCreated()
    {
        if (destroyOnAwake)
            GameObject.Destroy();
    }

    protected override void OnFrame()
    {
        if (lifeTime > timer)
            timer += Time.Delta;
        else
            GameObject.Destroy();
    }
}
