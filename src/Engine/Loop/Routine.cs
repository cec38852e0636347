namespace Engine;

/// <summary>
/// Steps that belong to a component: the first runs when it starts, the others after the waits that it yields. It
/// ends, and its finally blocks run, when the object is hidden or destroyed.
/// </summary>
public sealed class Routine
{
    private readonly Component owner;
    private readonly IEnumerator<Wait> steps;
    private readonly Action advance;
    private bool isStepping;

    internal Routine(Component owner, IEnumerator<Wait> steps)
    {
        this.owner = owner;
        this.steps = steps;
        advance = Advance;
    }

    public bool IsOver { get; private set; }

    public void Stop()
    {
        if (IsOver)
            return;
        IsOver = true;
        if (!isStepping) // else the step ends first
            CleanUp();
    }

    internal void Advance()
    {
        if (IsOver)
            return;
        isStepping = true;
        var goesOn = false;
        try
        {
            WaitQueue.ThrowFailure();
            goesOn = steps.MoveNext();
        }
        catch (Exception error)
        {
            owner.Report(error, "routine");
        }
        isStepping = false;
        if (goesOn && !IsOver)
        {
            WaitQueue.Add(steps.Current, advance);
            return;
        }
        IsOver = true;
        CleanUp();
    }

    private void CleanUp()
    {
        owner.Forget(this);
        try
        {
            steps.Dispose();
        }
        catch (Exception error)
        {
            owner.Report(error, "routine's clean-up");
        }
    }
}
