namespace Torvane;

/// <summary>Its label says whether tags are read.</summary>
public partial class RichTextInputField001 : InputField001;
