namespace Torvane;

/// <summary>What is said in one state of a step: a key for each line.</summary>
public abstract class StateDialogue
{
    public string[] dialogue = [];

    internal abstract Enum State { get; }
}

public abstract class StateDialogue<TState> : StateDialogue where TState : struct, Enum
{
    public TState tutorial;

    internal override Enum State => tutorial;
}
