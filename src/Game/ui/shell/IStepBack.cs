namespace Brevant;

/// <summary>A panel in which Escape ends something smaller first.</summary>
public interface IStepBack
{
    /// <summary>False if there is nothing left but to close it.</summary>
    bool StepBack();
}
