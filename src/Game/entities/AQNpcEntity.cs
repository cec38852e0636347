namespace Torvane;

/// <summary>Objects of older scenes carry it. Nothing reads it.</summary>
public partial class AQNpcEntity : Component;
