namespace Engine.Widgets;

/// <summary>A row or a detail that is used again for other records. A press is only for what it stood for when somebody aimed at it.</summary>
public interface IStandsFor
{
    /// <summary>By which the record is known; none if it doesn't matter.</summary>
    object? Subject { get; }
}
