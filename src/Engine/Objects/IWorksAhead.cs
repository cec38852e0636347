namespace Engine;

/// <summary>
/// A component that needs a while before it can begin. While a scene opens beside the game, this runs on another thread: values
/// are filled in, hooks haven't run. It may read what nobody changes, and keep what it finds.
/// </summary>
public interface IWorksAhead
{
    void WorkAhead();
}
