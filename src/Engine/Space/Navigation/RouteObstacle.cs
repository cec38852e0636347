namespace Engine.Space;

/// <summary>
/// For what comes or goes while a scene is open, such as buildings and vehicles that were left: routes lead around its
/// object's colliders as long as this is switched on.
/// </summary>
public sealed class RouteObstacle : Component
{
    protected override void OnEnabled() => Refresh();

    protected override void OnDisabled() => Refresh();

    private void Refresh()
    {
        foreach (var component in GameObject.Components)
        {
            if (component is Collider collider)
                Navigation.Refresh(collider.Bounds);
        }
    }
}
