namespace Torvane;

/// <summary>Takes what a source of bonuses gives.</summary>
public interface IIncreasesReceiver
{
    void Add(CalculatedIncreases source);
}
