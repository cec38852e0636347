namespace Engine;

public abstract partial class Component
{
    private List<Routine>? routines;

    /// <summary>Starts steps that end with this object's being active. What must show it again is a plain task.</summary>
    public Routine StartRoutine(IEnumerator<Wait> steps)
    {
        var routine = new Routine(this, steps);
        if (IsDestroyed || !GameObject.ActiveInHierarchy || GameObject.IsTemplate)
        {
            Log.Error($"{Name}: a routine of {GetType().Name} can't start on a hidden object");
            routine.Stop();
            return routine;
        }
        (routines ??= []).Add(routine);
        routine.Advance();
        return routine;
    }

    public void StopRoutines()
    {
        if (routines is null)
            return;
        // One that is taking a step stays listed until the step ends.
        for (var i = routines.Count - 1; i >= 0; i = Math.Min(i - 1, routines.Count - 1))
            routines[i].Stop();
    }

    internal void Forget(Routine routine) => routines?.Remove(routine);
}
