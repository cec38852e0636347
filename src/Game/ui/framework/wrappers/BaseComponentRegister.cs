namespace Torvane;

/// <summary>Tells the collector of what lies on its object.</summary>
public abstract class BaseComponentRegister<T> : Component where T : Component
{
    protected override void OnCreated()
    {
        foreach (var component in GameObject.GetAll<T>())
            ComponentCollector.Add(component);
    }
}
