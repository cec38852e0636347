namespace Torvane;

/// <summary>Where a line between two dialogs begins or ends, for whoever draws conversations.</summary>
public sealed record NodePort(BaseNpcDialog node, string fieldName);
