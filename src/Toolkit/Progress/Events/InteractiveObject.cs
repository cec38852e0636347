namespace Toolkit;

/// <summary>Something in the scene that a game reacts to.</summary>
public abstract class InteractiveObject
{
    public GameObject? GameObject;
    public Vector3 HitPosition;

    public virtual void OnEnter() { }

    public virtual void Update() { }

    public virtual void OnLeave() { }

    public virtual void OnClick() { }

    public virtual void OnMouseOver() { }
}
