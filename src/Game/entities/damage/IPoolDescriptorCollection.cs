/*
 * Lets its implementer hand out several pool descriptors as one sequence.
 */
namespace Torvane;

public partial interface IPoolDescriptorCollection
{
    IEnumerable<IPoolDescriptor> PoolDescriptors { get; }
}
