/*
 * Defines the log call that subclasses override; the base method throws.
 */
namespace Torvane;

public partial class RestPlayerLogClient : Component
{
    public virtual Task LogAsync(string path, long connectionId, LogBase log) => throw new NotImplementedException();
}
