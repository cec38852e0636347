/*
 * Enters its own object, under the object's name, into a model's EffectContainers. An entry with
 * the same transform is replaced and otherwise one is added, so applying it twice leaves no
 * duplicate.
 */
namespace Torvane;

/// <summary>For tools: makes its object a place where a model's effects appear.</summary>
public partial class EffectContainerSetter : Component
{
    public void ApplyToCharacterModel(GameEntityModel? gameEntityModel)
    {
        if (!gameEntityModel.Exists())
            return;
        var containers = (gameEntityModel.EffectContainers ?? []).ToList();
        var own = new EffectContainer { effectSocket = GameObject.Name, transform = Transform };
        var index = containers.FindIndex(container => container.transform == Transform);
        if (index < 0)
            containers.Add(own);
        else
            containers[index] = own;
        gameEntityModel.EffectContainers = [.. containers];
    }
}
