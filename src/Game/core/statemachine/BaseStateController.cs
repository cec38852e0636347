/*
 * Gives a state new input on entering, processes it on update and releases unused assets on
 * leaving; overrides must call the base to keep this.
 */
namespace QEL;

/// <summary>What happens in one state.</summary>
public abstract partial class BaseStateController
{
    public InputController Input = null!;

    public bool IsSceneLoaded { get; set; }

    public virtual void OnEnter() => Input = new InputController();

    public virtual void Update() => Input.Process();

    public virtual void OnLeave() => Torvane.ResourceController.ReleaseUnusedAsset();
}
