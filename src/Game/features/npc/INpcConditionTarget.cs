namespace Torvane;

/// <summary>
/// Conversations may ask methods of such objects, and of no others: they are named in documents, which may come from afar.
/// </summary>
public interface INpcConditionTarget;
