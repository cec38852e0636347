namespace Torvane;

/// <summary>A conversation with somebody of the world. There is one at a time.</summary>
public partial class NpcDialogPopup : Component
{
    public static NpcDialogPopup? Instance { get; protected set; }

    public virtual void Close() => GameObject.Destroy();

    protected override void OnCreated() => Instance = this;

    protected override void OnDestroyed()
    {
        if (Instance == this)
            Instance = null;
    }
}
