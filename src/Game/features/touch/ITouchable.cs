namespace Brevant;

/// <summary>Something in the world that fingers and the mouse can touch.</summary>
public interface ITouchable
{
    void OnTouch();
}
