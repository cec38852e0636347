/*
 * Registers the TextWrappers of its object with ComponentCollector once created.
 */
namespace Torvane;

public class TextWrapperRegister : BaseComponentRegister<TextWrapper>;
