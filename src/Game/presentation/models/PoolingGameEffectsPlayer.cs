namespace Torvane;

/// <summary>Plays one of several effects whenever an event asks for it.</summary>
public partial class PoolingGameEffectsPlayer : Component, IPoolDescriptorCollection
{
    public GameEffectPoolContainer[] poolingGameEffects = [];

    public IEnumerable<IPoolDescriptor> PoolDescriptors => poolingGameEffects.Select(entry => entry.prefab).OfType<IPoolDescriptor>();

    public void PlayRandomEffect()
    {
        if (poolingGameEffects.Length > 0)
            poolingGameEffects[SharedRandom.Range(0, poolingGameEffects.Length)].GetInstance();
    }
}
