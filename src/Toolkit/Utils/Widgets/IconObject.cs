namespace Toolkit;

/// <summary>An icon that can move.</summary>
public abstract class IconObject : Component
{
    public bool IsPlaying { get; protected set; }

    public abstract void Play();
}
