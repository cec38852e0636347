namespace Engine;

public abstract partial class Component
{
    private CopyPlan? plan;

    /// <summary>Its counterpart while its object is copied.</summary>
    internal Component? Copied;

    /// <summary>Another of the same class, with the constructor's values.</summary>
    internal Component MakeAnother()
    {
        plan ??= CopyPlan.Of(GetType());
        var another = (Component)plan.Make();
        another.plan = plan;
        return another;
    }

    internal void CopyFrom(Component source)
    {
        isSwitchedOn = source.isSwitchedOn;
        plan!.CopyFields(source, this);
    }
}
