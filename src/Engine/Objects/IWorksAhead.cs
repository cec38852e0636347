namespace Engine;

/// <summary>
/// A component that needs a while before it can begin. While a scene opens beside the game, this runs on another thread: values
/// are filled in, hooks haven't run. Those of other kinds work at the same time. It may read what nobody changes, and keep what it finds.
/// </summary>
public interface IWorksAhead
{
    void WorkAhead();
}
