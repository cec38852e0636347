namespace Torvane;

/// <summary>Marks whatever on the screen stands for keys, a mouse or a stick.</summary>
public partial interface IMobileInputArea;
