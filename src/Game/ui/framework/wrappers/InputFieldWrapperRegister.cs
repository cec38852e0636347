/*
 * Registers the InputFieldWrappers of its object with ComponentCollector once created.
 */
namespace Torvane;

public class InputFieldWrapperRegister : BaseComponentRegister<InputFieldWrapper>;
