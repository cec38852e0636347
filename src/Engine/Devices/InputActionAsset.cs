namespace Engine.Devices;

/// <summary>All named actions of the game with their first bindings.</summary>
public sealed class InputActionAsset : Definition
{
    public List<InputAction> actions = [];

    /// <summary>Off while a tutorial or the building of a home blocks the game's controls.</summary>
    public bool IsOn { get; private set; } = true;

    public InputAction? Find(string name)
    {
        foreach (var action in actions)
        {
            if (action.name != name)
                continue;
            action.Owner = this;
            return action;
        }
        return null;
    }

    public InputAction FindOrAdd(string name)
    {
        if (Find(name) is { } found)
            return found;
        actions.Add(new InputAction { name = name, Owner = this });
        return actions[^1];
    }

    public void Enable() => IsOn = true;

    public void Disable() => IsOn = false;
}
