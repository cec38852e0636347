/*
 * Registers the DropdownWrappers of its object with ComponentCollector once created.
 */
namespace Torvane;

public class DropdownWrapperRegister : BaseComponentRegister<DropdownWrapper>;
