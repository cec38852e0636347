using Engine.Space;

namespace UtilsComponents;

/// <summary>A thing in the world that can be clicked.</summary>
public partial class RaycastButton3D : Component
{
    public AuthoredEvent onClick = new();

    public void InvokeOnClick() => onClick.Invoke();

    protected override void OnStarted()
    {
        if (Get<Collider>() is { } collider)
            collider.IsTrigger = true;
        RaycastButtonManager3D.SetupInstance();
    }
}
