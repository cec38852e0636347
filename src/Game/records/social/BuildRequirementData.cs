namespace Torvane;

public partial class BuildRequirementData
{
}
