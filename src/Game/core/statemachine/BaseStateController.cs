namespace QEL;

/// <summary>What happens in one state.</summary>
public abstract partial class BaseStateController
{
    public bool IsSceneLoaded { get; protected set; }

    public virtual void OnEnter() { }

    public virtual void Update() { }

    public virtual void OnLeave() => Torvane.ResourceController.ReleaseUnusedAsset();
}
