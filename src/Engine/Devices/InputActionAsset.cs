namespace Engine.Devices;

/// <summary>All named actions of the game with their first bindings.</summary>
public sealed class InputActionAsset : Definition
{
    public List<InputAction> actions = [];

    private readonly List<Func<bool>> holds = [];

    /// <summary>Off as long as somebody has a reason to hold the game's controls.</summary>
    public bool IsOn
    {
        get
        {
            for (var i = holds.Count - 1; i >= 0; i--)
            {
                if (!holds[i]())
                    holds.RemoveAt(i);
            }
            return holds.Count == 0;
        }
    }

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

    /// <summary>Nobody has to give them back: they are on again once the reason is gone.</summary>
    public void HoldWhile(Func<bool> isNeeded)
    {
        if (!holds.Contains(isNeeded))
            holds.Add(isNeeded);
    }
}
