namespace Engine;

/// <summary>
/// A component that needs a while before it can begin. While a scene opens beside the game, this runs on another thread: values
/// are filled in, hooks haven't run. Those of other kinds work at the same time. It may read what nobody changes, and keep what it finds.
/// </summary>
public interface IWorksAhead
{
    /// <param name="share">Whoever takes longest tells how much is done, from 0 to 1: somebody looks at a bar meanwhile.</param>
    void WorkAhead(IProgress<float> share);
}
