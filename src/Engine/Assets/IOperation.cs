namespace Engine;

/// <summary>Work on assets of whatever kind, as whoever keeps or shows it sees it.</summary>
public interface IOperation
{
    bool IsDone { get; }

    bool Succeeded { get; }

    float Progress { get; }

    object? Result { get; }

    void Release();
}
