namespace Torvane;

public partial class SpecialAbilityData
{
}
