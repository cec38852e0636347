namespace Torvane;

/// <summary>Its label says whether tags are read.</summary>
public partial class RichTextDropdown001 : Dropdown001;
