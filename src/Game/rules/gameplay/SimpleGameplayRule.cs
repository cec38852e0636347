namespace Torvane;

public partial class SimpleGameplayRule : DefaultGameplayRule
{
}
