namespace Engine;

public sealed partial class GameObject
{
    private bool isHeld;

    /// <summary>The object's own switch; it is only active if all its parents are, too.</summary>
    public bool ActiveSelf { get; private set; } = true;

    public bool ActiveInHierarchy { get; private set; }

    public void SetActive(bool active)
    {
        if (ActiveSelf == active)
            return;
        ActiveSelf = active;
        RefreshActivity();
        Transform.OnSwitched();
    }

    /// <summary>Keeps a tree that is still asleep so when its parent wakes up or it loses its parent.</summary>
    internal void Hold() => isHeld = true;

    /// <summary>Ends the building of this tree: it wakes up if it is active.</summary>
    internal void Release()
    {
        isHeld = false;
        RefreshActivity();
    }

    /// <summary>Ends the building of several topmost trees: all are created before any is enabled.</summary>
    internal static void Release(List<GameObject> trees)
    {
        var reached = ScratchLists<GameObject>.Rent();
        foreach (var tree in trees)
        {
            tree.isHeld = false;
            if (tree.ActiveSelf)
                tree.Reach(true, reached);
        }
        Wake(reached);
        ScratchLists<GameObject>.Return(reached);
    }

    internal void RefreshActivity()
    {
        var active = ActiveSelf && !isHeld && Transform.Parent is not { GameObject.ActiveInHierarchy: false };
        if (active == ActiveInHierarchy || IsDestroyed)
            return;
        var reached = ScratchLists<GameObject>.Rent();
        Reach(active, reached);
        if (!IsTemplate)
        {
            if (active)
                Wake(reached);
            else
                Sleep(reached);
        }
        ScratchLists<GameObject>.Return(reached);
    }

    private void Reach(bool active, List<GameObject> reached)
    {
        ActiveInHierarchy = active;
        reached.Add(this);
        foreach (var child in Transform.ChildList)
        {
            var inner = child.GameObject;
            if (inner.ActiveSelf && !inner.isHeld && inner.ActiveInHierarchy != active)
                inner.Reach(active, reached);
        }
    }

    // First everything is created, then what is still active is enabled: a panel that hides itself while it is
    // created still has its children created.
    private static void Wake(List<GameObject> reached)
    {
        foreach (var item in reached)
        {
            for (var i = 0; i < item.componentCount; i++)
            {
                var component = item.components[i];
                component.Create();
                if (i < item.componentCount && item.components[i] != component)
                    i--; // one was removed meanwhile
            }
        }
        foreach (var item in reached)
        {
            for (var i = 0; i < item.componentCount; i++)
                item.components[i].RefreshEnabled();
        }
    }

    private static void Sleep(List<GameObject> reached)
    {
        foreach (var item in reached)
        {
            for (var i = 0; i < item.componentCount; i++)
            {
                item.components[i].RefreshEnabled();
                item.components[i].StopRoutines();
            }
        }
    }
}
