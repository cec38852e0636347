namespace Engine;

public sealed partial class GameObject
{
    /// <summary>Gone at once for everybody; its last hooks run at the end of the frame.</summary>
    public void Destroy()
    {
        if (MarkDestroyed())
            Destruction.AtEndOfFrame(this);
    }

    /// <summary>Until the scaled time has passed the object exists.</summary>
    public void Destroy(float seconds) => Destruction.After(this, seconds);

    /// <summary>Runs the last hooks inside the call.</summary>
    public void DestroyNow()
    {
        MarkDestroyed();
        RunLastHooks();
    }

    private bool MarkDestroyed()
    {
        if (IsDestroyed)
            return false;
        Transform.LeaveParentList();
        ownScene?.Leave(this);
        MarkTree();
        return true;
    }

    internal void MarkTree()
    {
        IsDestroyed = true;
        for (var i = 0; i < componentCount; i++)
            components[i].MarkDestroyed();
        foreach (var child in Transform.ChildList)
            child.GameObject.MarkTree();
    }

    internal void RunLastHooks()
    {
        SwitchOffTree();
        FinishTree();
    }

    private void SwitchOffTree()
    {
        for (var i = 0; i < componentCount; i++)
            components[i].SwitchOff();
        foreach (var child in Transform.ChildList)
            child.GameObject.SwitchOffTree();
    }

    private void FinishTree()
    {
        ActiveInHierarchy = false;
        for (var i = 0; i < componentCount; i++)
            components[i].Finish();
        foreach (var child in Transform.ChildList)
            child.GameObject.FinishTree();
    }
}
