namespace Torvane;

/// <summary>What one more level of the home takes.</summary>
public partial class BuildRequirementData
{
    /// <summary>Seconds.</summary>
    public int BuildDuration;

    public int Cash;
}
