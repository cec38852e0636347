namespace Torvane;

public partial class BrevantGameplayRule : BaseGameplayRule
{
}
