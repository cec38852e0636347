namespace Torvane;

/// <summary>The model of a worn or wielded item.</summary>
public abstract partial class BaseEquipmentEntity : Component, IPoolDescriptorCollection
{
    public GameEffect[] weaponLaunchEffects = [];

    public IEnumerable<IPoolDescriptor> PoolDescriptors => weaponLaunchEffects;
}
